import { spawnSync } from 'node:child_process';
import { accessSync, constants, statSync } from 'node:fs';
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
    ['update'],
    // Without the printers and desktops that it recommends. The app brings its letters.
    ['install', '-y', '--no-install-recommends', 'chromium-headless-shell'],
    ['install', '-y', '--no-install-recommends', 'chromium'],
  ],
  dnf: [['install', '-y', 'chromium']],
  apk: [['add', 'chromium']],
  brew: [['install', '--cask', 'google-chrome']],
};

function isProgram(file: string) {
  try {
    accessSync(file, constants.X_OK);
    return statSync(file).isFile();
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

/** Returns what the package manager said at last when it did not help. */
function install() {
  const manager = Object.keys(installers).find((name) => onPath([name]));
  if (!manager || (process.platform === 'linux' && process.getuid?.() !== 0)) return '';
  console.log(`No Chromium on this machine: installing it with ${manager} …`);
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  let said = '';
  for (const args of installers[manager] ?? []) {
    if (find()) break;
    const { stdout, stderr } = spawnSync(manager, args, { encoding: 'utf8', env });
    said = `${stdout}${stderr}`.trim().split('\n').slice(-5).join('\n');
  }
  return said;
}

/** The browser for the journeys: named in CHROMIUM, found, or else installed where that is possible. */
export function findChromium(): string {
  const named = process.env.CHROMIUM;
  if (named && !isProgram(named)) throw new Error(`CHROMIUM names no program: ${named}`);
  const found = named || find();
  if (found) return found;
  const said = install();
  const installed = find();
  if (installed) return installed;
  throw new Error(
    [
      said,
      'The journeys need Chromium, Chrome or Edge, and none is on this machine. Install one:',
      '  Debian   sudo apt install chromium',
      '  Ubuntu   sudo snap install chromium',
      '  macOS    brew install --cask google-chrome',
      'Or name its file in the environment variable CHROMIUM.',
    ]
      .join('\n')
      .trim(),
  );
}
