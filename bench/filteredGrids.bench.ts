/*
 * Opens each grid in a page of its own and adds up the limit parameters of its list requests, so
 * two requests for 10 designs count as 20.
 */
import { openApp } from './openApp';

const GRIDS = {
  'shirts, filtered by the shop': '/screens/SelectAbstractDesignFamily?categoryId=1531',
  'studio posters': '/screens/SelectStudioAbstractDesignFamily?categoryId=2950',
};

/** Designs that a grid asks for before anybody scrolls. */
export async function bench() {
  const app = await openApp('journeyServer');
  try {
    const context = await app.newCustomer();
    const rows = [];
    for (const [name, address] of Object.entries(GRIDS)) {
      const page = await context.newPage();
      let asked = 0;
      // Listens before the page is opened, or the first requests would be missed. A request
      // without a limit adds 0.
      page.on('request', (request) => {
        const { pathname, searchParams } = new URL(request.url());
        if (pathname.endsWith('/v3/designs/list')) asked += Number(searchParams.get('limit'));
      });
      await page.goto(address);
      await page.getByTestId(/designs\.0$|^studio_design\.0$/).waitFor();
      // Leaves time for requests that follow the first design.
      await page.waitForTimeout(3000);
      rows.push({
        name: `${name}: asked for on opening`,
        value: asked,
        unit: 'designs',
        limit: 20,
      });
      await page.close();
    }
    return rows;
  } finally {
    await app.close();
  }
}
