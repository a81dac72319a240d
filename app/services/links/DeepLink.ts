/** What a link says, all of it texts, with what its word adds to that. */
export type LinkParams = Record<string, unknown>;

/** A link on its way to the screen that it names. */
export interface DeepLink {
  /** The name of a route, or the link's own word where no route goes by it. */
  word: string;
  /** What a screen gets of it, `readParams` picks. */
  params: LinkParams;
  loginRequired?: boolean;
}
