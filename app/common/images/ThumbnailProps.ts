export interface ThumbnailProps {
  uri: string;
  /** Of its sides, in points. */
  size: number;
  onLoad?: () => void;
}
