require('./scripts/jest/projectNode.cjs');

const packages = [
  '(jest-)?react-native(-.*)?',
  '@react-native(-.*)?',
  '@react-navigation',
  '@expo(-.*)?',
  'expo(-.*)?',
  '@reduxjs',
  'react-redux',
  'redux(-thunk)?',
  'reselect',
  'immer',
  'standard-navigation',
];

const { transform } = require('jest-expo/web/jest-preset.js');
const scripts = '\\.[jt]sx?$';
const [babelJest, babelOptions] = transform[scripts];

const testRunner = '<rootDir>/scripts/jest/testRunner.cjs';

/** The app's tests run as the browser does: react-native-web, in jsdom. */
module.exports = {
  // Against tests that hang. The first one of a file may have to translate half the app, on a busy machine.
  testTimeout: 180_000,
  projects: [
    {
      displayName: 'app',
      testRunner,
      preset: 'jest-expo/web',
      // Metro turns `import()` into a script of its own; here it becomes a plain require.
      transform: {
        [scripts]: [
          '<rootDir>/scripts/jest/babelTransformer.cjs',
          { babelJest, ...babelOptions, plugins: ['@babel/plugin-transform-dynamic-import'] },
        ],
      },
      roots: ['<rootDir>/app', '<rootDir>/image'].filter((folder) =>
        require('node:fs').existsSync(folder.replace('<rootDir>', __dirname)),
      ),
      setupFiles: ['<rootDir>/scripts/jest/setup.ts'],
      transformIgnorePatterns: [`/node_modules/(?!(${packages.join('|')})(/|$))`],
    },
    {
      displayName: 'shop',
      testRunner,
      preset: 'jest-expo/node',
      testEnvironment: 'node',
      roots: ['<rootDir>/shop'],
    },
  ],
};
