/** What opens a screen: a link's query, and what is added on the way to the screen. */
export type LinkParams = Record<string, unknown>;

/** A link on its way to the screen that it names. */
export interface DeepLink {
  /** The name of a route, or the link's own word where no route goes by it. */
  word: string;
  /** What the screen is opened with. */
  params: LinkParams;
  /** What the link itself said. */
  query: LinkParams;
}
