import { execFileSync } from 'node:child_process';

/**
 * For tests: a function that runs one more copy of the app, with what it is `given` of the world around
 * it, and answers what the file in this folder exports. Only the named `doors` are brought then, or all.
 * Call it once: it takes seconds.
 */
export function bundleApp<App>(file: string, given: string[], doors: string[] = []) {
  const script = execFileSync(
    'node',
    ['scripts/bundleForTests.ts', `app/start/testing/${file}.ts`, ...doors],
    { encoding: 'utf8', maxBuffer: 100_000_000 },
  );
  return new Function(...given, `${script}; return app;`) as (...given: unknown[]) => App;
}
