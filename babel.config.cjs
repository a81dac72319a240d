module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    overrides: [
      {
        // The preset leaves strict mode out, and then a change to a frozen record goes unnoticed.
        test: /[/\\]app[/\\]/,
        exclude: /node_modules/,
        plugins: ['@babel/plugin-transform-strict-mode'],
      },
    ],
  };
};
