/** A design's key on the design library's host, from the address of its first picture. */
export const previewIdOf = (thumbnail: unknown) =>
  /\/do\/(.*)\//.exec(String([thumbnail].flat()[0] ?? ''))?.[1] ?? '';
