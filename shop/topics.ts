import { addressRoutes, addressTables } from './accounts/addresses.ts';
import { customerTables } from './accounts/customers.ts';
import { routes as accountRoutes } from './accounts/routes.ts';
import { sessionTables } from './accounts/sessions.ts';
import {
  routes as calendarEventRoutes,
  tables as calendarEventTables,
} from './calendarEvents/routes.ts';
import { routes as cartRoutes, tables as cartTables } from './cart/routes.ts';
import { routes as catalogueRoutes } from './catalogue/routes.ts';
import { routes as clipArtRoutes } from './clipArts/routes.ts';
import { routes as configurationRoutes } from './configuration/routes.ts';
import { valueTables } from './configuration/values.ts';
import { routes as crossSellRoutes } from './crossSell/routes.ts';
import { routes as deliveryRoutes } from './delivery/routes.ts';
import { designTables } from './designs/designs.ts';
import { routes as designRoutes } from './designs/routes.ts';
import { routes as favouriteRoutes, tables as favouriteTables } from './favourites/routes.ts';
import { tables as membershipTables } from './membership/memberships.ts';
import { routes as membershipRoutes } from './membership/routes.ts';
import { routes as orderRoutes, tables as orderTables } from './orders/routes.ts';
import { routes as outsideRoutes, tables as outsideTables } from './outside/routes.ts';
import { routes as pageRoutes } from './pages/routes.ts';
import { routes as paymentRoutes, tables as paymentTables } from './payments/routes.ts';
import { routes as pictureRoutes } from './pictures/routes.ts';
import { routes as recommendationRoutes } from './recommendations/routes.ts';
import { routes as searchRoutes } from './search/routes.ts';
import { routes as stockImageRoutes } from './stockImages/routes.ts';
import { chatTables } from './support/chat.ts';
import { routes as supportRoutes } from './support/routes.ts';
import type { Topic } from './types.ts';
import { routes as uploadRoutes } from './uploads/routes.ts';

/** Everything that the shop can do. A new folder with routes gets its line here. */
export const topics: Topic[] = [
  { routes: accountRoutes, tables: customerTables + sessionTables },
  { routes: addressRoutes, tables: addressTables },
  { routes: calendarEventRoutes, tables: calendarEventTables },
  { routes: cartRoutes, tables: cartTables },
  { routes: catalogueRoutes },
  { routes: clipArtRoutes },
  { routes: configurationRoutes, tables: valueTables },
  { routes: crossSellRoutes },
  { routes: deliveryRoutes },
  { routes: designRoutes, tables: designTables },
  { routes: favouriteRoutes, tables: favouriteTables },
  { routes: membershipRoutes, tables: membershipTables },
  { routes: orderRoutes, tables: orderTables },
  { routes: outsideRoutes, tables: outsideTables },
  { routes: pageRoutes },
  { routes: paymentRoutes, tables: paymentTables },
  { routes: pictureRoutes },
  { routes: recommendationRoutes },
  { routes: searchRoutes },
  { routes: stockImageRoutes },
  { routes: supportRoutes, tables: chatTables },
  { routes: uploadRoutes },
];
