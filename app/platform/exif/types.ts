export interface Exif {
  /** What a photo of this phone measures as it is shown; nothing when its file doesn't tell. */
  getOrientedSize(uri: string): Promise<{ width: number; height: number } | undefined>;
}
