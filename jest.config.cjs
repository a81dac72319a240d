const packages = [
  '(jest-)?react-native(-.*)?',
  '@react-native(-.*)?',
  '@react-navigation',
  '@expo(-.*)?',
  'expo(-.*)?',
  '@shopify',
  '@reduxjs',
  'react-redux',
  'redux(-thunk)?',
  'reselect',
  'immer',
  'standard-navigation',
];

/** The app's tests run as the browser does: react-native-web, in jsdom. */
module.exports = {
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/web',
      roots: ['<rootDir>/app', '<rootDir>/image'].filter((folder) =>
        require('node:fs').existsSync(folder.replace('<rootDir>', __dirname)),
      ),
      setupFiles: ['<rootDir>/scripts/jest/setup.ts'],
      transformIgnorePatterns: [`/node_modules/(?!(${packages.join('|')})(/|$))`],
    },
  ],
};
