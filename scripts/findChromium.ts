import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The first has no window to draw around the page, which takes half the work away. */
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
];

/** Where browsers are that no PATH leads to; Edge is one of the family. */
const places: Partial<Record<NodeJS.Platform, string[]>> = {
  darwin: ['Chromium', 'Google Chrome', 'Microsoft Edge'].map(
    (name) => `/Applications/${name}.app/Contents/MacOS/${name}`,
  ),
  win32: ['ProgramFiles', 'ProgramFiles(x86)', 'LOCALAPPDATA'].flatMap((folder) =>
    [
      'Chromium/Application/chrome',
      'Google/Chrome/Application/chrome',
      'Microsoft/Edge/Application/msedge',
    ].map((name) => join(process.env[folder] ?? '', `${name}.exe`)),
  ),
};

/** Package managers, and what each must be told until a browser is there. */
const installers: Record<string, string[][]> = {
  'apt-get': [
    ['update', '-qq'],
    ['install', '-y', '-qq', 'chromium-headless-shell'],
    ['install', '-y', '-qq', 'chromium'],
  ],
  dnf: [['install', '-y', 'chromium']],
  apk: [['add', 'chromium']],
  brew: [['install', '--cask', 'chromium']],
};

function isProgram(file: string) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

const onPath = (wanted: string[]) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder: string) => wanted.map((name) => join(folder, name)))
    .find(isProgram);

const find = (): string | undefined => onPath(names) ?? places[process.platform]?.find(isProgram);

function install() {
  const manager = Object.keys(installers).find((name) => onPath([name]));
  if (!manager || (process.platform === 'linux' && process.getuid?.() !== 0)) return;
  console.log(`No Chromium on this machine: installing it with ${manager} …`);
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  for (const args of installers[manager] ?? []) {
    if (!find()) spawnSync(manager, args, { stdio: 'inherit', env });
  }
}

/** The browser for the journeys: named in CHROMIUM, found, or else installed where that is possible. */
export function findChromium(): string {
  let found = process.env.CHROMIUM || find();
  if (!found) {
    install();
    found = find();
  }
  if (found) return found;
  throw new Error(
    'The journeys need Chromium. Install it (Debian, Ubuntu: "sudo apt install chromium"; macOS: ' +
      '"brew install --cask chromium"), or name its file in the environment variable CHROMIUM.',
  );
}
