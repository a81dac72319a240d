import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { delimiter, join, resolve } from 'node:path';

export const root = resolve(import.meta.dirname, '..');

// npm puts it there, too; scripts are also started without npm.
process.env.PATH = [join(root, 'node_modules', '.bin'), process.env.PATH].join(delimiter);

/** On Windows the packages' commands are scripts for its shell, which takes blanks for the end. */
const isWindows = process.platform === 'win32';

interface Options {
  env?: Record<string, string>;
  /** Written to the terminal as it comes; nothing is returned then. */
  isShown?: boolean;
}

/** Runs a command of the project's packages to its end, and returns what it wrote. */
export async function runTool(name: string, args: string[], { env, isShown }: Options = {}) {
  const tool = spawn(name, isWindows ? args.map((arg) => `"${arg}"`) : args, {
    cwd: root,
    env: { ...process.env, ...env },
    shell: isWindows,
    stdio: isShown ? 'inherit' : ['ignore', 'pipe', 'pipe'],
  });
  let output = '';
  for (const stream of [tool.stdout, tool.stderr]) {
    stream?.setEncoding('utf8').on('data', (text) => {
      output += text;
    });
  }
  const [code] = await once(tool, 'close');
  return { ok: code === 0, output };
}
