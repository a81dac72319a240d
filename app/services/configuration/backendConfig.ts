import { getCountry } from '../../localisation/locale';
import { isCountryEnabledInRealtimeConfig } from './isCountryEnabledInRealtimeConfig';
import { openList } from './openList';

interface ConfigEntry {
  key: string;
  /** A switch, a text, a list of countries or a record, as the key has it. */
  value: unknown;
}

const config = openList<ConfigEntry>('getConfig', 'POST', 'items');
const configV2 = openList<ConfigEntry>('getConfigV2', 'GET', 'items');

export const fetchConfig = config.fetch;
export const fetchConfigV2 = configV2.fetch;

/** The list as it is now, without asking the shop. */
export const getConfig = config.current;

const valueUnder = (entries: ConfigEntry[], key: string) =>
  entries.find((entry) => entry.key === key)?.value;

export const getConfigValue = async (key: string) => valueUnder(await config.load(), key);
export const getConfigV2Value = async (key: string) => valueUnder(await configV2.load(), key);

/** Whether the value, a list or a text of country codes, holds the customer's country. */
export async function getConfigValueBasedOnCountry(key: string) {
  const value = await getConfigValue(key);
  return (Array.isArray(value) || typeof value === 'string') && value.includes(getCountry());
}

export const is4PagesWarningEnabled = () => getConfigValueBasedOnCountry('PB_4_PAGES_PRODUCTION');

/** Whether a card may have both a trim and a foil finish. */
export const isTrimWithSpotEnabled = () =>
  getConfigValueBasedOnCountry('TRIM_WITH_SPOT_ENABLED_COUNTRIES');

export const isLastOrderDateEnabled = () =>
  getConfigValue('LAST_ORDER_DATE') as Promise<
    { enabled?: boolean; countries?: string[] } | undefined
  >;

export const isMugServerPreviewEnabled = () => getConfigValue('NEW_CUSTOMER_MUG_PREVIEW');

export const isBmPlusHigherDiscountsEnabled = async () =>
  (await getConfigV2Value('isBmPlusHigherDiscountsEnabled')) &&
  isCountryEnabledInRealtimeConfig('bm_plus_higher_discount_enabled_countries');
