/**
 * Numbers for four kinds of design list, none of them falsy.
 */
export enum DesignListType {
  ALL = 1,
  ORDERED = 2,
  DRAFTS = 3,
  ALL_INCL_INCOMPLETE = 4,
}
