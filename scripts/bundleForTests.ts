import { readdirSync } from 'node:fs';
import { basename, dirname, join, relative } from 'node:path';
import { build } from 'esbuild';
import { root } from './runTool.ts';

/**
 * Prints the app, with what the named file exports of it, as one script that tests can run several
 * times: for each copy, `doors` brings what stands behind the doors that are named next, else behind all
 * of these.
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
  'photoLibrary/index.web.ts': 'export const { photoLibrary } = doors',
  'secureStore/index.web.ts': 'export const { secureStore } = doors',
  'uploader/index.web.ts': `
    import { createUploader } from './createUploader';
    export const uploader = createUploader(doors);`,
};
const PLATFORM = join('app', 'platform');
const [entry, ...given] = process.argv.slice(2);
const ENDINGS = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.js', '.json'];

/** esbuild takes `Guidelines.tsx` for `guidelines`. */
function findExactly(folder: string, path: string) {
  const file = join(folder, path);
  const names = readdirSync(dirname(file));
  const ending = ENDINGS.find((each) => names.includes(`${basename(file)}${each}`));
  return ending && `${file}${ending}`;
}

const { outputFiles } = await build({
  absWorkingDir: root,
  entryPoints: [entry!],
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
  resolveExtensions: ENDINGS,
  alias: { 'react-native': 'react-native-web' },
  loader: {
    '.js': 'jsx',
    '.png': 'empty',
    '.webp': 'empty',
    '.jpg': 'empty',
    '.ttf': 'empty',
    '.gif': 'empty',
  },
  define: {
    __DEV__: 'false',
    'process.env.NODE_ENV': '"production"',
    'process.env.EXPO_OS': '"web"',
  },
  plugins: [
    {
      name: 'doors',
      setup({ onLoad, onResolve }) {
        onResolve({ filter: /^\.\.?[\\/]/ }, ({ resolveDir, path }) => {
          if (!resolveDir.startsWith(join(root, 'app'))) return undefined;
          const file = findExactly(resolveDir, path);
          return file ? { path: file } : undefined;
        });
        // Only a server needs them.
        onResolve({ filter: /^node:/ }, ({ path }) => ({ path, namespace: 'none' }));
        onLoad({ filter: /./, namespace: 'none' }, () => ({ contents: 'module.exports = {}' }));
        // jsdom loads no fonts: each is there already.
        onLoad({ filter: /expo-font[\\/]build[\\/]memory\.js$/ }, () => ({
          contents: `
            export const loadPromises = {};
            export const isLoadedInCache = () => true;
            export const isLoadedNative = () => true;
            export const [markLoaded, purgeFontFamilyFromCache, purgeCache] = Array(3).fill(() => {});`,
        }));
        onLoad({ filter: /ts-declarations/ }, () => ({ contents: '' }));
        onLoad({ filter: /[\\/]app[\\/]platform[\\/]/ }, ({ path }) => {
          const file = relative(join(root, PLATFORM), path);
          const isGiven = given.length === 0 || given.includes(dirname(file));
          const contents = isGiven && DOORS[file];
          return contents ? { contents, loader: 'js' } : undefined;
        });
      },
    },
  ],
});
process.stdout.write(outputFiles[0]!.text);
