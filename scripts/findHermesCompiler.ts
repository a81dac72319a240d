import { createRequire } from 'node:module';
import { join } from 'node:path';

const folders: Record<string, string> = {
  darwin: 'osx-bin/hermesc',
  linux: 'linux64-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};

/** The compiler of the phones' engine, which comes with React Native. Empty on ARM Linux: it has none. */
export function findHermesCompiler() {
  if (process.platform === 'linux' && process.arch !== 'x64') return '';
  const reactNative = createRequire(import.meta.url).resolve('react-native/package.json');
  const compiler = createRequire(reactNative).resolve('hermes-compiler/package.json');
  return join(compiler, '..', 'hermesc', folders[process.platform] ?? '');
}
