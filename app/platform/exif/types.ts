export interface PhotoFacts {
  /** Seconds, by the clock where it was taken. */
  takenAt?: number;
  location?: { latitude: number; longitude: number };
}

export interface Exif {
  /** What a photo of this phone measures as it is shown; nothing when its file doesn't tell. */
  getOrientedSize(uri: string): Promise<{ width: number; height: number } | undefined>;
}
