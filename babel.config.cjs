const { relative } = require('node:path');

const isOurs = (file = '') => /^app[/\\]/.test(relative(__dirname, file));

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    overrides: [
      {
        // The preset leaves strict mode out, and then a change to a frozen record goes unnoticed.
        // A function, since the bundler reads this file for its cache without naming any.
        test: isOurs,
        plugins: ['@babel/plugin-transform-strict-mode'],
      },
    ],
  };
};
