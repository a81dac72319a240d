const { createHash } = require('node:crypto');
const { join } = require('node:path');

/** The app's files have settings that others lack. */
const anyOfOurs = join(__dirname, '../../app/any.ts');

/**
 * babel-jest, but for the name by which it finds what it has translated before: it reads all settings anew
 * for each file, and they are the same for all.
 */
module.exports = {
  createTransformer({ babelJest, ...options }) {
    const transformer = require(babelJest).default.createTransformer(options);
    let settings;
    return {
      ...transformer,
      getCacheKey(source, path, circumstances) {
        settings ??= transformer.getCacheKey('', anyOfOurs, circumstances);
        const parts = [settings, path, circumstances.instrument, source];
        return createHash('sha1').update(parts.join('\0')).digest('hex');
      },
    };
  },
};
