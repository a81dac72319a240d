/*
 * Serves the help centre as two kinds of pages: a start page with a link to each article, and the
 * article itself with a link back. Both take a code such as 'be_fr' from the address, derive the
 * language from it and get their texts through findArticle.
 */
import { say } from '../membership/words.ts';
import { pageOf } from '../pages/pageOf.ts';
import type { Route, ShopAnswer, ShopRequest } from '../types.ts';
import {
  ARTICLE_NUMBERS,
  type Article,
  articleOf,
  HELP_CENTRE,
  type HelpLanguage,
  languageOfCode,
  MEMBERSHIP,
} from './articles.ts';

/**
 * The membership article is put together from the membership's own words, so the two cannot
 * differ.
 */
const findArticle = (number: string, language: HelpLanguage): Article | undefined =>
  number === MEMBERSHIP
    ? {
        title: say('plus', language),
        paragraphs: [say('freeDelivery', language), say('promotions', language)],
      }
    : articleOf(number, language);

const linkTo = (address: string, text: string) =>
  `<a href="${address}" style="color: #00558f">${text}</a>`;

const BASE = '/outside/help-centre';

/** Whatever else an address says stays out of the page. */
const codeOf = ({ params: { code = '' } }: ShopRequest) => (/^\w+$/.test(code) ? code : 'en');

function showStart(request: ShopRequest): ShopAnswer {
  const code = codeOf(request);
  const language = languageOfCode(code);
  // Links carry the code, not the language, so the country in 'be_fr' survives from page to page.
  const links = [...ARTICLE_NUMBERS, MEMBERSHIP].map((number) =>
    linkTo(`${BASE}/hc/${code}/articles/${number}`, findArticle(number, language)?.title ?? ''),
  );
  return pageOf(HELP_CENTRE[language], links);
}

function showArticle(request: ShopRequest): ShopAnswer {
  const code = codeOf(request);
  const language = languageOfCode(code);
  const article = findArticle(request.params.number ?? '', language);
  const all = linkTo(`${BASE}/${code}`, HELP_CENTRE[language]);
  // An unknown number still gets the link back to the start page.
  if (!article) return { ...pageOf('404', [all]), status: 404 };
  return pageOf(article.title, [...article.paragraphs, all]);
}

/** A site of its own, which another company runs for the shop. */
export const helpCentreRoutes: Route[] = [
  { method: 'GET', path: `${BASE}/:code`, handle: showStart },
  { method: 'GET', path: `${BASE}/hc/:code/articles/:number`, handle: showArticle },
];
