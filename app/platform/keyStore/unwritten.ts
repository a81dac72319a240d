/**
 * What is not yet in IndexedDB when a page closes may never get there. A copy in localStorage, which
 * is written at once, waits for the next start. Only a value that is still on its way has one.
 */
const PREFIX = 'unwritten:';
const TEXT = 't';
const PACKED = 'p';
const REMOVED = 'r';

/** localStorage counts two bytes a character: two plain ones fit into one. */
function pack(text: string) {
  const bytes = new TextEncoder().encode(text);
  const padded = new Uint8Array(bytes.length + (bytes.length % 2));
  padded.set(bytes);
  const pairs = new Uint16Array(padded.buffer);
  // The first character says whether the last byte is one too many.
  let packed = bytes.length % 2 ? '1' : '0';
  for (let at = 0; at < pairs.length; at += 8192) {
    packed += String.fromCharCode(...pairs.subarray(at, at + 8192));
  }
  return packed;
}

function unpack(packed: string) {
  const pairs = new Uint16Array(packed.length - 1);
  for (let at = 0; at < pairs.length; at++) pairs[at] = packed.charCodeAt(at + 1);
  const bytes = new Uint8Array(pairs.buffer);
  return new TextDecoder().decode(packed[0] === '1' ? bytes.subarray(0, -1) : bytes);
}

export const unwritten = {
  keep(key: string, value: string | null) {
    try {
      localStorage.setItem(PREFIX + key, value === null ? REMOVED : TEXT + value);
    } catch {
      try {
        localStorage.setItem(PREFIX + key, PACKED + pack(value ?? ''));
      } catch {
        // Too large even so. An older copy must not come back in its place.
        localStorage.removeItem(PREFIX + key);
      }
    }
  },
  forget(key: string) {
    localStorage.removeItem(PREFIX + key);
  },
  list(): [key: string, value: string | null][] {
    return Object.keys(localStorage)
      .filter((name) => name.startsWith(PREFIX))
      .map((name) => {
        const copy = localStorage.getItem(name) ?? REMOVED;
        const text = copy.slice(1);
        const value = copy[0] === REMOVED ? null : copy[0] === PACKED ? unpack(text) : text;
        return [name.slice(PREFIX.length), value];
      });
  },
};
