import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { root } from './webBuild.ts';

/** Holds the floors of the house. A run that read no modules would pass anything, so it fails. */
const folders = ['app', 'image', 'shop'].filter((folder) => existsSync(`${root}/${folder}`));
const { status, stdout, stderr } = spawnSync(
  'depcruise',
  ['--config', '.dependency-cruiser.cjs', '--output-type', 'err', ...folders],
  { cwd: root, encoding: 'utf8', shell: process.platform === 'win32' },
);
console.log(`${stdout}${stderr}`.trim());
const modules = Number(/\((\d+) modules/.exec(stdout)?.[1] ?? 0);
if (status !== 0 || modules < 10) {
  if (status === 0) console.error(`Only ${modules} modules were read: the check is blind`);
  process.exit(1);
}
