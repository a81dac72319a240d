import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { networkInterfaces } from 'node:os';
import { join } from 'node:path';
import { offerMembership } from './membership/memberships.ts';
import { answerRequest, type Shop } from './server/answerRequest.ts';
import { createRouteTable } from './server/createRouteTable.ts';
import { createWebApp } from './server/createWebApp.ts';
import { MAIN_WORLD, type World, Worlds } from './server/worlds.ts';
import { createTestingRoutes } from './testing/createTestingRoutes.ts';
import { topics } from './topics.ts';

export interface ShopOptions {
  /** 0 takes any free port. */
  port: number;
  /** Everything that the shop is told is kept here. */
  dataFolder: string;
  /** The built web version of the app. */
  webFolder: string;
  /** Opens "/testing/…", where journeys load their worlds, to this machine alone: not `onNetwork`. */
  testing?: boolean;
  /** Phones on the same network reach it, too. Else it listens on this machine alone. */
  onNetwork?: boolean;
}

export interface RunningShop {
  address: string;
  close: () => Promise<void>;
}

const PORTS_TRIED = 20;

/** By which the others on its network know this machine. */
export function findOwnAddress() {
  const all = Object.values(networkInterfaces()).flatMap((addresses) => addresses ?? []);
  const own = all.find(({ family, internal }) => family === 'IPv4' && !internal);
  if (!own) throw new Error('This machine is on no network');
  return own.address;
}

export async function startShop({
  port,
  dataFolder,
  webFolder,
  testing: isTested = false,
  onNetwork = false,
}: ShopOptions): Promise<RunningShop> {
  const testing = isTested && !onNetwork;
  const tables = topics.map((topic) => topic.tables ?? '').join('');
  const worlds = new Worlds(join(dataFolder, 'worlds'), tables);
  // People meet all that the shop sells; a test says what its world has.
  offerMembership((worlds.get(MAIN_WORLD) as World).db);
  const routes = topics.flatMap((topic) => topic.routes);
  if (testing) routes.push(...createTestingRoutes(worlds));
  const shop: Shop = {
    worlds,
    routes: createRouteTable(routes),
    webApp: createWebApp(webFolder),
    testing,
  };
  const server = createServer((message, response) => answerRequest(shop, message, response));

  const listen = (wanted: number) =>
    new Promise<boolean>((resolve, reject) => {
      const refuse = (error: NodeJS.ErrnoException) => {
        if (error.code === 'EADDRINUSE') resolve(false);
        else reject(error);
      };
      server.once('error', refuse);
      server.listen(wanted, onNetwork ? '0.0.0.0' : '127.0.0.1', () => {
        server.off('error', refuse);
        resolve(true);
      });
    });

  let tried = port;
  while (!(await listen(tried))) {
    if (tried - port >= PORTS_TRIED) {
      throw new Error(`Ports ${port} to ${tried} are all in use. Set PORT to a free one.`);
    }
    console.log(`Port ${tried} is in use, trying ${tried + 1}.`);
    tried += 1;
  }

  const host = onNetwork ? findOwnAddress() : 'localhost';
  const address = `http://${host}:${(server.address() as AddressInfo).port}`;
  if (onNetwork) {
    console.log(
      `SHOP_ON_NETWORK: everybody on this network can reach the shop at ${address}, with its customers, designs and photos.`,
    );
  }
  return {
    address,
    close: async () => {
      await new Promise((resolve) => {
        server.close(resolve);
        server.closeAllConnections();
      });
      worlds.close();
    },
  };
}
