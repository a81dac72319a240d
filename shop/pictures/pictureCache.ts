const ROOM = 96 * 1024 * 1024;

const kept = new Map<string, Promise<Uint8Array>>();
const sizes = new Map<string, number>();
let taken = 0;

/** Draws a picture once; those that nobody asked for of late make room for new ones. */
export function cached(key: string, draw: () => Promise<Uint8Array>): Promise<Uint8Array> {
  const known = kept.get(key);
  if (known) {
    kept.delete(key);
    kept.set(key, known);
    return known;
  }
  const drawn = draw();
  kept.set(key, drawn);
  drawn.then(
    (bytes) => {
      sizes.set(key, bytes.length);
      taken += bytes.length;
      for (const old of kept.keys()) {
        if (taken <= ROOM) break;
        const size = sizes.get(old);
        // Without a size it is still being drawn.
        if (size === undefined || old === key) continue;
        kept.delete(old);
        sizes.delete(old);
        taken -= size;
      }
    },
    () => kept.delete(key),
  );
  return drawn;
}
