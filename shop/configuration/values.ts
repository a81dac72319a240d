import type { DatabaseSync } from 'node:sqlite';
import { COUNTRIES } from '../countries.ts';

/**
 * Every switch that the shop serves, by the list that it stands in. A world may differ from this
 * (`configurationValues`): that is how a journey meets a forced update or a running campaign.
 */
export type ValueList =
  | 'configuration'
  | 'configurationV2'
  | 'abTest'
  | 'remote'
  | 'realtime'
  | 'membership'
  | 'delivery'
  | 'outside';

const everywhere = Object.keys(COUNTRIES).join(',');

const DEFAULTS: Record<ValueList, Record<string, unknown>> = {
  configuration: {
    PB_4_PAGES_PRODUCTION: ['AU', 'NZ'],
    TRIM_WITH_SPOT_ENABLED_COUNTRIES: ['BE', 'DE', 'FR', 'GB', 'NL', 'US'],
    LAST_ORDER_DATE: { enabled: false, countries: [] },
    NEW_CUSTOMER_MUG_PREVIEW: true,
    BLUESHIFT_OTHERS_ALSO_BOUGHT_SLOT: 'others_also_bought',
    BLUESHIFT_POPULAR_IN_THE_SAME_CATEGORY_PRODUCTS_SLOT: 'popular_in_category',
    BLUESHIFT_ALSO_AVAILABLE_ON_PRODUCTS_SLOT: 'also_available_on',
  },
  configurationV2: { isBmPlusHigherDiscountsEnabled: false },
  abTest: {
    'spot-finish': 'On',
    trim: 'On',
    'apple-pay-for-native-app': 'Off',
    'upsell-modal': 'Off',
  },
  remote: {
    new_editor: 'enabled',
    new_editor_android: 'enabled',
    new_editor_wall_arts: 'disabled',
    new_editor_wall_arts_android: 'disabled',
    low_dpi_warning: 'enabled',
    /** All prints that are sold in several sizes. */
    low_dpi_warning_products: '54,88,89,90,104,105,108,109,127,130,131,132,136,137,138,177,178',
  },
  realtime: {
    'config/enabled_countries': everywhere,
    /** Where parcels go, beyond the countries that have a shop. */
    'config/shipment_supported_countries':
      'AX,AT,BE,BG,BR,CL,HR,CY,CZ,DK,EE,FO,FI,FR,DE,GI,GR,GL,GG,HU,IN,IE,IT,LV,LT,LU,MT,NL,NZ,NO,PL,PT,RO,SG,SK,SI,ES,SE,CH,GB,CA,AU,US',
    'config/force_update_required': false,
    'config/is_cards_calendars_prefetch_enabled': everywhere,
    'config/is_last_order_date_enabled': everywhere,
    'config/is_bm_plus_basket_visible': everywhere,
    'config/is_bm_plus_review_visible': everywhere,
    'config/bm_plus_higher_discount_enabled_countries': everywhere,
    'config/pixlee_enabled': true,
    /** Where agents answer: in a chat above the app, or in one that is a screen of it. */
    'config/live_chat_enabled_countries': 'AT,BE,CH,DE,FR,GB,IE,NL,US',
    'config/web_live_chat_enabled_countries': 'NO,SE',
    'config/isContentfulSupportEnabled': true,
    /** In which countries orders bring something back; who takes part says `membership`. */
    'config/is_cash_back_enabled': '',
    /** In which countries a new customer is welcomed with the offer of a membership, … */
    'config/is_bm_plus_welcome_enabled': '',
    /** … gets it for nothing, with this code, … */
    'config/is_free_bm_plus_enabled': '',
    'config/free_bm_plus_voucher_code': 'FREEPLUS',
    /** … and its members have a sale of their own. The texts are in `shop/membership/words.ts`. */
    'config/bm_plus_black_friday_enabled_countries': '',
  },
  membership: {
    isSold: false,
    /** Whoever is logged in. */
    isMember: false,
    /** On the way of a product to the basket. */
    isOffered: false,
    /** Everybody who ordered before gets something back for each order. */
    hasCashBack: false,
    /** Once for a year, in place of a subscription. */
    isPaidOnce: false,
    /** Per cent that everybody gets off its price. */
    discount: 0,
  },
  delivery: {
    /** Canvases and mugs are an order of their own, with a way of delivery of its own. */
    inParcels: false,
  },
  outside: {
    /** "OVER_QUERY_LIMIT" and other refusals of the service that names places. */
    'geocoding status': '',
  },
};

export const valueTables = `
  CREATE TABLE IF NOT EXISTS configurationValues (
    list TEXT NOT NULL,
    key TEXT NOT NULL,
    value TEXT NOT NULL,
    PRIMARY KEY (list, key)
  );
`;

export function isValueList(name: unknown): name is ValueList {
  return typeof name === 'string' && Object.hasOwn(DEFAULTS, name);
}

export function valuesOf(db: DatabaseSync, list: ValueList): [key: string, value: unknown][] {
  const values = new Map(Object.entries(DEFAULTS[list]));
  const changed = db
    .prepare('SELECT key, value FROM configurationValues WHERE list = ?')
    .all(list) as { key: string; value: string }[];
  for (const { key, value } of changed) values.set(key, JSON.parse(value));
  return [...values];
}

export function setValue(db: DatabaseSync, list: ValueList, key: string, value: unknown): void {
  db.prepare('INSERT OR REPLACE INTO configurationValues VALUES (?, ?, ?)').run(
    list,
    key,
    JSON.stringify(value),
  );
}
