import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { root, runTool } from './runTool.ts';

/** Holds the floors of the house. A run that read no modules would pass anything, so it fails. */
const folders = ['app', 'image', 'shop'].filter((folder) => existsSync(join(root, folder)));
const { ok, output } = await runTool('depcruise', [
  '--config',
  '.dependency-cruiser.cjs',
  '--output-type',
  'err',
  ...folders,
]);
console.log(output.trim());
const modules = Number(/\((\d+) modules/.exec(output)?.[1] ?? 0);
if (!ok || modules < 10) {
  if (ok) console.error(`Only ${modules} modules were read: the check is blind`);
  process.exit(1);
}
