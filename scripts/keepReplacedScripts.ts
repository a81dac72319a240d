import { copyFileSync, existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const SCRIPTS = '_expo/static/js/web';
const LIST = 'replaced-scripts.json';
const MONTH = 30 * 24 * 60 * 60 * 1000;

/**
 * Adds the scripts that a new build of the browser version replaces, for a month: pages that are open in
 * customers' browsers still request them. Their names contain a digest, so they never clash with new ones.
 */
export function keepReplacedScripts(before: string, after: string) {
  if (!existsSync(join(before, SCRIPTS))) return;
  // An open page has those that it names itself: the largest ones.
  const page = readFileSync(join(before, 'index.html'), 'utf8');
  const list = join(before, LIST);
  /** When each script was replaced. */
  const times: Record<string, number> = existsSync(list)
    ? JSON.parse(readFileSync(list, 'utf8'))
    : {};
  const kept = readdirSync(join(before, SCRIPTS))
    .map((name) => [name, times[name] ?? Date.now()] as const)
    .filter(([name, time]) => time > Date.now() - MONTH && !page.includes(name))
    .filter(([name]) => !existsSync(join(after, SCRIPTS, name)));
  for (const [name] of kept) copyFileSync(join(before, SCRIPTS, name), join(after, SCRIPTS, name));
  writeFileSync(join(after, LIST), JSON.stringify(Object.fromEntries(kept)));
}
