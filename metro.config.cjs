const { readdirSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Phones choose the picture that fits their screen; the browser's bundle knows one only.
if (process.env.BUNDLE_PLATFORM === 'web') {
  config.transformer.assetPlugins = [require.resolve('./scripts/sharpestPicture.cjs')];
}

/** Later screens are loaded ahead of time, and then run with all that they import. */
const isLater = (file) =>
  /^(canvas|design|screens)[/\\]/.test(file) && !/^screens[/\\](home|onboarding)[/\\]/.test(file);
const later = readdirSync(join(__dirname, 'app'), { recursive: true }).filter(isLater);
const blockList = Object.fromEntries(later.map((file) => [join(__dirname, 'app', file), true]));

// In the browser a module runs when something of it is first used: a start needs a part of what it imports.
config.transformer.getTransformOptions = async (_entries, { platform }) => ({
  transform: {
    experimentalImportSupport: true,
    inlineRequires: platform === 'web' && { blockList },
  },
});

module.exports = config;
