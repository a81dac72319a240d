import { type SpawnSyncOptionsWithStringEncoding, spawnSync } from 'node:child_process';
import { delimiter, join, resolve } from 'node:path';

export const root = resolve(import.meta.dirname, '..');

// npm puts it there, too; scripts are also started without npm.
process.env.PATH = [join(root, 'node_modules', '.bin'), process.env.PATH].join(delimiter);

/** On Windows the packages' commands are scripts for its shell, which takes blanks for the end. */
const isWindows = process.platform === 'win32';

/** Runs a command of the project's packages to its end. */
export const runTool = (
  name: string,
  args: string[],
  options: Partial<SpawnSyncOptionsWithStringEncoding> = {},
) =>
  spawnSync(name, isWindows ? args.map((arg) => `"${arg}"`) : args, {
    cwd: root,
    encoding: 'utf8',
    maxBuffer: 64 * 1024 * 1024,
    shell: isWindows,
    ...options,
  });
