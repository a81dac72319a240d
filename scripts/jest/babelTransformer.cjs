const { createHash } = require('node:crypto');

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
        settings ??= transformer.getCacheKey('', __filename, circumstances);
        const parts = [settings, path, circumstances.instrument, source];
        return createHash('sha1').update(parts.join('\0')).digest('hex');
      },
    };
  },
};
