import { expo } from '../../../app.json';

/** The links that only this app opens begin with it. */
export const APP_LINK = `${expo.scheme}://`;

/** Also true of a text that carries a web address somewhere inside. */
export const isHttpLink = (text?: string | null) => /https?:\/\//.test(text ?? '');

export const withoutQuery = (link: string) => link.split('?')[0] as string;

export function queryOf(link: string): Record<string, string> {
  const start = link.indexOf('?');
  return start < 0 ? {} : Object.fromEntries(new URLSearchParams(link.slice(start + 1)));
}

/** Links in letters may also say to whom they were sent, or log that customer in. */
const REPORTED =
  /^(utm_\w+|is[A-Z]\w*|\w*(Id|Uid)|cid|voucher(Code)?|slug|page|sortBy|product(Name|Type|Color))$/;

/** What reports may tell of a link: where it leads, and which campaign it belongs to. */
export const reportedParams = (params: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(params).filter(([name]) => REPORTED.test(name))) as Record<
    string,
    string
  >;
