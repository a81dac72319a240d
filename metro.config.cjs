const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Phones choose the picture that fits their screen; the browser's bundle knows one only.
if (process.env.BUNDLE_PLATFORM === 'web') {
  config.transformer.assetPlugins = [require.resolve('./scripts/sharpestPicture.cjs')];
}

module.exports = config;
