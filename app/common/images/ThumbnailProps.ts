/**
 * What a thumbnail needs; size is both its width and its height.
 */
export interface ThumbnailProps {
  uri: string;
  size: number;
  onLoad?: () => void;
}
