/** A picture of the surroundings in which a page is shown. */
export interface EditorScene {
  url: string;
  /** The page's place in the picture, in the picture's pixels. */
  left: number;
  top: number;
  width: number;
  height: number;
  /** As large as the picture, with what lies over the page: the lenses of a phone. */
  frontUrl?: string;
}
