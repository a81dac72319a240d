/*
 * Builds both pages anew for each request in its locale. A privacy text that is missing becomes an
 * empty string, and only the privacy page carries the site's header and footer.
 */
import { wordOf } from '../catalogue/words.ts';
import { say } from '../membership/words.ts';
import { textOf } from '../texts.ts';
import type { Route } from '../types.ts';
import { pageOf, SITE } from './pageOf.ts';

/** Web pages that the app opens. */
export const routes: Route[] = [
  {
    method: 'GET',
    path: '/terms',
    handle: ({ locale }) =>
      pageOf(say('terms', locale), [wordOf('ships', locale), say('guarantee', locale)]),
  },
  {
    method: 'GET',
    path: '/privacy',
    handle: ({ locale }) =>
      pageOf(textOf('privacy', locale) ?? '', [textOf('privacy_photos', locale) ?? ''], SITE),
  },
];
