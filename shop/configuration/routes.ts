/*
 * Serves the shop's switches as lists of pairs, a blank image and the translation of web links to
 * app links. The lists are read from the database on each request, so a changed value shows in the
 * next answer.
 */
import { requiredText } from '../server/input.ts';
import type { Route, ShopRequest } from '../types.ts';
import { appLinkOf } from './appLinkOf.ts';
import { type ValueList, valuesOf } from './values.ts';

/**
 * Takes the list once, when the routes are built, and returns the handler that reads it per
 * request.
 */
const itemsOf = (list: ValueList) => (request: ShopRequest) => ({
  data: { items: valuesOf(request.db, list).map(([key, value]) => ({ key, value })) },
});

const transparentPixel = Buffer.from(
  'R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7',
  'base64',
);

export const routes: Route[] = [
  {
    method: 'GET',
    path: '/s/images/spacer.gif',
    handle: () => ({
      bytes: transparentPixel,
      type: 'image/gif',
      headers: { 'Cache-Control': 'no-store' },
    }),
  },
  { method: 'POST', path: '/api/configuration/v1/list', handle: itemsOf('configuration') },
  { method: 'GET', path: '/api/configuration/v2/list', handle: itemsOf('configurationV2') },
  {
    method: 'POST',
    path: '/api/configuration/ab-test/v1/list',
    handle: ({ db }) => ({
      data: { abTests: valuesOf(db, 'abTest').map(([name, value]) => ({ name, value })) },
    }),
  },
  {
    method: 'GET',
    path: '/api/deep-link/v1/get',
    // A page that only the web has is answered with an empty deepLink, not with an error.
    handle: ({ query }) => {
      const webLink = requiredText(Object.fromEntries(query), 'httpUrl', 4000);
      return { data: { deepLink: appLinkOf(webLink) } };
    },
  },
];
