import { resolve } from 'node:path';
import { startShop } from './startShop.ts';

export { startShop };

// `import.meta.main` would say it too, but the tests' compiler doesn't know it.
if (/[\\/]shop[\\/]index\.ts$/.test(process.argv[1] ?? '')) {
  const { address } = await startShop({
    port: Number(process.env.PORT ?? 8080),
    dataFolder: resolve(process.env.SHOP_DATA ?? 'build/shop-data'),
    webFolder: resolve(process.env.SHOP_WEB ?? 'dist'),
    testing: process.env.SHOP_TESTING === '1',
    onNetwork: process.env.SHOP_ON_NETWORK === '1',
  });
  console.log(`The shop is open at ${address}`);
}
