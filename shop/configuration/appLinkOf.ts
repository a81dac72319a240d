/** Pages of the web shop, and the app's word for each. */
const PAGES: Record<string, string> = {
  '': 'home',
  'acrylic-prints': 'select-format-acrylic-prints',
  account: 'profile',
  basket: 'basket',
  calendars: 'select-category?productType=calendars',
  canvas: 'select-format-canvas',
  cart: 'basket',
  drafts: 'drafts',
  faq: 'profile-faq',
  favourites: 'favourites',
  'foam-prints': 'select-foam-prints',
  'live-chat': 'live-chat',
  'metallic-prints': 'select-format-aluminium-prints',
  mugs: 'select-format-mugs',
  orders: 'profile-my-orders',
  'photo-books': 'select-format-photo-books',
  posters: 'select-format-posters',
  'studio-selection': 'studio-selection',
  support: 'support',
  'wood-prints': 'select-wood-prints',
};

/** The app link of a page of the web shop; empty for pages that only the web has. */
export function appLinkOf(webLink: string): string {
  // Relative addresses cannot be parsed on their own and count as pages without an app link.
  if (!URL.canParse(webLink)) return '';
  const { pathname, searchParams } = new URL(webLink);
  const pieces = pathname.split('/').filter(Boolean);
  // Drops country and language, as in "/be/fr/mugs". This works as long as no page has a name of
  // two letters.
  while (pieces[0]?.length === 2) pieces.shift();
  const [page = '', encPublicDesignId, ...rest] = pieces;
  const params = new URLSearchParams(searchParams);
  // The own-property check keeps a path such as "/constructor" from finding something inherited.
  let word = Object.hasOwn(PAGES, page) ? (PAGES[page] as string) : '';
  if (page === 'design' && encPublicDesignId) {
    word = 'view-family';
    // Replaces a designId that the query already had.
    params.set('designId', encPublicDesignId);
  } else if (!word || encPublicDesignId) {
    // Apart from designs, a known page with anything below it has no app link.
    return '';
  }
  if (rest.length > 0) return '';
  const query = params.toString();
  if (!query) return `brightmoor://${word}`;
  // Some words carry a query already: "calendars?a=1" becomes
  // "select-category?productType=calendars&a=1".
  return `brightmoor://${word}${word.includes('?') ? '&' : '?'}${query}`;
}
