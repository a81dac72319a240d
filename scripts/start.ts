/*
 * Builds the web app first, then opens the shop with its folder; environment variables set port,
 * data folder and network access, or defaults apply.
 */
import { join } from 'node:path';
import { startShop } from '../shop/index.ts';
import { root } from './runTool.ts';
import { buildWeb, webFolder } from './webBuild.ts';

await buildWeb();
const { address } = await startShop({
  port: Number(process.env.PORT ?? 8080),
  dataFolder: process.env.SHOP_DATA ?? join(root, 'build', 'shop-data'),
  webFolder,
  onNetwork: process.env.SHOP_ON_NETWORK === '1',
});
console.log(`Brightmoor is open at ${address}`);
