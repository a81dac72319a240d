/*
 * Joins the chat, help centre, price list and support menu into one route table, with the menu
 * lookup answering to a single name.
 */
import { requiredText } from '../server/input.ts';
import { type Route, ShopError } from '../types.ts';
import { chatRoutes } from './chat.ts';
import { helpCentreRoutes } from './helpCentre.ts';
import { showSupportMenu } from './menu.ts';
import { showPriceList } from './priceList.ts';

export const routes: Route[] = [
  ...chatRoutes,
  ...helpCentreRoutes,
  { method: 'GET', path: '/price-list', handle: showPriceList },
  {
    method: 'GET',
    path: '/api/content/app/v1/menu/get',
    handle(request) {
      // The query becomes a plain record so the body-field check can read it; of repeated names,
      // the last wins.
      const name = requiredText(Object.fromEntries(request.query), 'menuName');
      if (name !== 'Support') throw new ShopError('MENU_NOT_FOUND', 'There is no such menu');
      return showSupportMenu(request);
    },
  },
];
