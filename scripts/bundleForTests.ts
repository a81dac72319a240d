import { join, relative } from 'node:path';
import { build } from 'esbuild';
import { root } from './runTool.ts';

/**
 * Prints the app, with what the named file exports of it, as one script that tests can run several
 * times side by side: for each copy, `doors` brings the time, the network and all that is stored.
 */
const DOORS: Record<string, string> = {
  'alert/index.web.ts': 'export const { BMAlert } = doors',
  'appState/index.ts': 'export const { appState } = doors',
  'connectivity/index.web.ts': 'export const { connectivity } = doors',
  'crashReports/index.web.ts': 'export const { crashReports } = doors',
  'http/index.ts':
    'export const { http } = doors; export const fetchWithResponseUrl = http.request',
  'keyStore/index.web.ts': 'export const { keyStore } = doors',
  'otherTabs/index.web.ts': 'export const { openOtherTabs, atWork, inTurn, isAnyAtWork } = doors',
  'secureStore/index.web.ts': 'export const { secureStore } = doors',
  'uploader/index.web.ts': `
    import { createUploader } from './createUploader';
    export const uploader = createUploader(doors);`,
};
const PLATFORM = join('app', 'platform');

const { outputFiles } = await build({
  absWorkingDir: root,
  entryPoints: [process.argv[2]!],
  bundle: true,
  write: false,
  format: 'iife',
  globalName: 'app',
  platform: 'browser',
  target: 'node22',
  // A browser has no modules of the kind in a plain script; workers are not started in tests.
  logOverride: { 'empty-import-meta': 'silent' },
  jsx: 'automatic',
  mainFields: ['browser', 'module', 'main'],
  resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.js', '.json'],
  alias: { 'react-native': 'react-native-web' },
  loader: { '.js': 'jsx', '.png': 'empty', '.jpg': 'empty', '.ttf': 'empty', '.gif': 'empty' },
  define: {
    __DEV__: 'false',
    'process.env.NODE_ENV': '"production"',
    'process.env.EXPO_OS': '"web"',
  },
  plugins: [
    {
      name: 'doors',
      setup({ onLoad }) {
        onLoad({ filter: /ts-declarations/ }, () => ({ contents: '' }));
        onLoad({ filter: /[\\/]app[\\/]platform[\\/]/ }, ({ path }) => {
          const contents = DOORS[relative(join(root, PLATFORM), path)];
          return contents ? { contents, loader: 'js' } : undefined;
        });
      },
    },
  ],
});
process.stdout.write(outputFiles[0]!.text);
