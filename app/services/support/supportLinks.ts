import { settings } from '../../settings';
import { getFullUrl } from '../api/getFullUrl';
import { toShopPage } from '../login/shopPage';

/** How the help centre calls a locale; English for those that aren't here. */
const HELP_CENTRE_LOCALES: Record<string, string[]> = {
  us_en: ['en-US'],
  no: ['no', 'nb', 'nb-NO', 'no-NO'],
  sv: ['sv', 'sv-SE'],
  fr_fr: ['fr', 'fr-FR'],
  gb_en: ['dk-DK', 'pt', 'pt-PT', 'pl', 'pl-PL', 'br', 'pt-BR', 'en', 'en-GB'],
  be_fr: ['fr-BE'],
  be_nl: ['nl-BE'],
  es: ['es', 'es-ES'],
  de: ['dk', 'da', 'de', 'de-AT', 'de-DE'],
  nl: ['nl', 'nl-NL'],
  ca_en: ['en-CA'],
  au_en: ['en-AU'],
  ie_en: ['en-IE'],
  nz_en: ['en-NZ'],
  ca_fr: ['fr-CA'],
  ch_fr: ['fr-CH'],
  ch_de: ['de-CH'],
  cz: ['cs', 'cs-CZ'],
};

export const toHelpCentreLocale = (locale: string) =>
  Object.entries(HELP_CENTRE_LOCALES).find(([, known]) => known.includes(locale))?.[0] ?? 'en';

const toQuery = (values: Record<string, string>) =>
  Object.entries(values)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');

const helpCentre = (path: string, app: string) =>
  `${settings.helpCentreUrl}${path}?${toQuery({ app })}`;

const article = (locale: string, number: string, app: string) =>
  helpCentre(`/hc/${toHelpCentreLocale(locale)}/articles/${number}`, app);

/** Where the help centre begins. `app` and `client` are "android" or "ios" in all of these. */
export const privacyPolicyUrl = (locale: string, app: string) =>
  helpCentre(`/${toHelpCentreLocale(locale)}`, app);

export const contactUSWWW = (locale: string, app: string) => article(locale, '360001447305', app);

/** What the membership is, and its terms. */
export const brightmoorFAQ = (locale: string, app: string) => article(locale, '4403507648274', app);

function chat(locale: string, values: Record<string, string>) {
  const page = toShopPage(getFullUrl('/chat'));
  if (!page) throw new Error("The chat's address is none of the shop's own");
  return `${page.href}?${toQuery({ locale: toHelpCentreLocale(locale), ...values })}`;
}

/** The chat as a page of its own. It knows the customer by the token (`getCustomerWebToken`). */
export const liveChatUrl = (locale: string, client: string, token: string) =>
  chat(locale, { client, token });

/** The chat that floats above the app. */
export const liveChatEmbededUrl = (locale: string, _client: string, token: string) =>
  chat(locale, { token });
