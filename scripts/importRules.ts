import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { root, runTool } from './runTool.ts';

/** Holds the floors of the house. A run that read no modules would pass anything, so it fails. */
const folders = ['app', 'image', 'shop'].filter((folder) => existsSync(join(root, folder)));
const { status, stdout, stderr } = runTool('depcruise', [
  '--config',
  '.dependency-cruiser.cjs',
  '--output-type',
  'err',
  ...folders,
]);
console.log(`${stdout}${stderr}`.trim());
const modules = Number(/\((\d+) modules/.exec(stdout)?.[1] ?? 0);
if (status !== 0 || modules < 10) {
  if (status === 0) console.error(`Only ${modules} modules were read: the check is blind`);
  process.exit(1);
}
