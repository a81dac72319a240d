const { join } = require('node:path');
require('../scripts/jest/projectNode.cjs');

const rootDir = join(__dirname, '..');
const packages = [
  '(jest-)?react-native(-.*)?',
  '@react-native(-.*)?',
  '@react-navigation',
  '@preeternal',
  '@expo(-.*)?',
  'expo(-.*)?',
  '@reduxjs',
  'react-redux',
  'redux(-thunk)?',
  'reselect',
  'immer',
  'standard-navigation',
  '@sentry(-.*)?',
];
const scripts = '\\.[jt]sx?$';

/** One project for each kind of phone: React Native's own components over the fake phone of `native/`. */
const phone = (platform) => {
  const { transform } = require(`jest-expo/${platform}/jest-preset.js`);
  const [babelJest, options] = transform[scripts];
  return {
    displayName: platform,
    preset: `jest-expo/${platform}`,
    rootDir,
    roots: ['<rootDir>/phone'],
    transform: {
      [scripts]: [babelJest, { ...options, plugins: ['@babel/plugin-transform-dynamic-import'] }],
    },
    transformIgnorePatterns: [
      `/node_modules/(?!(${packages.join('|')})(/|$))`,
      '/node_modules/react-native-reanimated/plugin/',
      '/node_modules/@react-native/babel-preset/',
    ],
    resolver: 'react-native-reanimated/jest/resolver',
    setupFiles: ['<rootDir>/phone/setup.ts'],
  };
};

module.exports = {
  rootDir,
  globalSetup: '<rootDir>/phone/openShop.ts',
  // The first start translates the whole app, which takes minutes on a busy machine.
  testTimeout: 900_000,
  projects: [phone('android'), phone('ios')],
};
