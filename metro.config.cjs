const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Phones choose the picture that fits their screen; the browser's bundle knows one only.
if (process.env.BUNDLE_PLATFORM === 'web') {
  config.transformer.assetPlugins = [require.resolve('./scripts/sharpestPicture.cjs')];
}

// In the browser a module runs when something of it is first used: a start needs a part of what it imports.
config.transformer.getTransformOptions = async (_entries, { platform }) => ({
  transform: { experimentalImportSupport: true, inlineRequires: platform === 'web' },
});

module.exports = config;
