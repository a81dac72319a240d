import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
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
  /** Opens "/testing/…", where journeys load their worlds. Never for real customers. */
  testing?: boolean;
}

export interface RunningShop {
  address: string;
  port: number;
  close: () => Promise<void>;
}

const PORTS_TRIED = 20;

export async function startShop({
  port,
  dataFolder,
  webFolder,
  testing = false,
}: ShopOptions): Promise<RunningShop> {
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
      server.listen(wanted, () => {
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

  const { port: taken } = server.address() as AddressInfo;
  return {
    address: `http://localhost:${taken}`,
    port: taken,
    close: async () => {
      await new Promise((resolve) => {
        server.close(resolve);
        server.closeAllConnections();
      });
      worlds.close();
    },
  };
}
