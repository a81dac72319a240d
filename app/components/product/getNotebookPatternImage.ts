/**
 * Finds the bundled picture for a notebook pattern; the paths are written out because Metro
 * resolves require calls when it bundles.
 */
const PICTURES: Record<string, number | undefined> = {
  lined: require('../../../image/notebookPattern/lined.png'),
  plain: require('../../../image/notebookPattern/plain.png'),
  dotted: require('../../../image/notebookPattern/dotted.png'),
};

/**
 * Anything may come in: null turns into the key "null", which has no picture, and gives undefined.
 */
export const getNotebookPatternImage = (pattern: unknown) => PICTURES[String(pattern)];
