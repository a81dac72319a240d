/** "5.4.0-dev.12" -> "5.4.0": the first `pieces` numbers of a version, without its channel. */
export const getVersionChunk = (version = '', pieces = 3) =>
  version.replace('-dev', '').replace('-staging', '').split('.').slice(0, pieces).join('.');

/** Throws for a text that is no version: an answer would be a guess. */
function compareVersions(a: string, b: string) {
  const [left, right] = [a, b].map((version) => {
    if (!/^\d+\.\d+\.\d+$/.test(version)) throw new TypeError(`"${version}" is no version`);
    return version.split('.').map(Number);
  }) as [number[], number[]];
  const at = left.findIndex((number, i) => number !== right[i]);
  return at < 0 ? 0 : left[at]! - right[at]!;
}

/** Another major or minor version. */
export const isDifferentVersion = (a?: string, b?: string) =>
  getVersionChunk(a, 2) !== getVersionChunk(b, 2);

export const isGreaterVersion = (a?: string, b?: string) =>
  compareVersions(getVersionChunk(a), getVersionChunk(b)) > 0;

/** from < version <= to */
export const isVersionBetween = (version: string, from: string, to: string) =>
  isGreaterVersion(version, from) && !isGreaterVersion(version, to);

/** `a` is a later major or minor version than `b`. */
export const isAppOutdated = (a?: string, b?: string) =>
  isGreaterVersion(`${getVersionChunk(a, 2)}.0`, `${getVersionChunk(b, 2)}.0`);
