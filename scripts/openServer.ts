import { spawn } from 'node:child_process';

/**
 * The built app beside its local shop, at a free port. `journeyServer` has worlds of its own and the
 * pages of development, too.
 */
export async function openServer(script: 'start' | 'journeyServer', env = {}) {
  const server = spawn(process.execPath, [`scripts/${script}.ts`], {
    env: { ...process.env, PORT: '0', JOURNEY_PORT: '0', ...env },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  for await (const text of server.stdout) {
    const [address] = /http:\/\/\S+/.exec(String(text)) ?? [];
    if (address) return { address, close: () => server.kill() };
  }
  throw new Error('The shop did not open');
}
