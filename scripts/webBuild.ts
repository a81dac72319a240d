/*
 * Makes the browser version of the app with Expo, but only when something that goes into it has
 * changed. A SHA-256 print of the inputs is compared with the stamp kept in the output folder; if
 * they match, nothing is built. Otherwise the export goes to a side folder first and takes the old
 * folder's place only once it has succeeded, so a failed export leaves the old build usable.
 */
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { keepReplacedScripts } from './keepReplacedScripts.ts';
import { root, runTool } from './runTool.ts';

export const webFolder = join(root, 'dist');

/** What the bundler reads: when none of it changed, the last build still holds. */
const inputs = [
  'app',
  'image',
  'public',
  'app.json',
  'app.config.cjs',
  'package-lock.json',
  'babel.config.cjs',
  'metro.config.cjs',
  '.env',
  '.env.local',
  '.env.production',
  '.env.production.local',
];

function fingerprint() {
  const hash = createHash('sha256');
  // Sorted, so that the order of the environment does not alter the print.
  for (const [name, value] of Object.entries(process.env).sort()) {
    if (name.startsWith('EXPO_PUBLIC_')) hash.update(`${name}=${value}\n`);
  }
  // The path is hashed along with the contents, so renaming a file counts as a change.
  const add = (path: string) => hash.update(path).update(readFileSync(join(root, path)));
  for (const input of inputs) {
    const path = join(root, input);
    if (!existsSync(path)) continue;
    // A dot in the name marks a single file; the rest are walked as folders.
    if (input.includes('.')) add(input);
    else {
      // Test files are left out, so editing one causes no new build.
      const files = readdirSync(path, { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile() && !/\.test\.tsx?$/.test(entry.name))
        .map((entry) => join(entry.parentPath, entry.name).slice(root.length + 1));
      files.sort().forEach(add);
    }
  }
  return hash.digest('hex');
}

export function exportBundle(
  platform: 'web' | 'android' | 'ios',
  folder: string,
  { args = [], env = {} }: { args?: string[]; env?: Record<string, string> } = {},
) {
  // The fixed settings follow `...env`, so a caller cannot override them.
  return runTool('expo', ['export', '--platform', platform, '--output-dir', folder, ...args], {
    env: {
      ...env,
      BUNDLE_PLATFORM: platform,
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      CI: '1',
    },
  });
}

/** Builds the browser version unless the one in the folder was made from these very files. */
export async function buildWeb(folder = webFolder) {
  const stamp = join(folder, 'built-from');
  const now = fingerprint();
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === now) return;
  console.log('Building the browser version; the first time takes a minute or two …');
  const fresh = join(root, 'build', `new-${basename(folder)}`);
  const { ok, output } = await exportBundle('web', fresh);
  if (!ok) throw new Error(`The browser version could not be built:\n${output}`);
  // Must come before the old folder is deleted, as it is handed both builds.
  if (folder === webFolder) keepReplacedScripts(folder, fresh);
  rmSync(folder, { recursive: true, force: true });
  renameSync(fresh, folder);
  // Written last: a folder without its stamp is built again.
  writeFileSync(stamp, now);
}

/** With the pages that only development and the tests have. Returns where it lies. */
export async function buildForJourneys() {
  // Set before `buildWeb` takes the print, so it counts as an input. It stays set for the rest of
  // the process.
  process.env.EXPO_PUBLIC_WORKBENCH = '1';
  const folder = join(root, 'build', 'journeys');
  await buildWeb(folder);
  return folder;
}
