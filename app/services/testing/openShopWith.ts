import { type EndpointKey, endpoints } from '../api/endpoints';
import { openFakeShop } from './openFakeShop';

type Asked = Parameters<Parameters<typeof openFakeShop>[0]>[0];

interface Question extends Asked {
  query: Record<string, string>;
  /** The JSON body without what the app tells about itself. */
  json: Record<string, unknown>;
}

/** For tests: a fake shop that answers each endpoint with the `data` that its function gives. */
export function openShopWith(answers: Partial<Record<EndpointKey, (asked: Question) => unknown>>) {
  const questions = new Map<string, Question[]>();
  const shop = openFakeShop(async (asked) => {
    const { pathname, searchParams } = new URL(asked.url);
    const key = (Object.keys(answers) as EndpointKey[]).find((each) =>
      pathname.endsWith(endpoints[each]),
    );
    if (!key) return { status: 404, text: JSON.stringify({ error: { code: 'UNKNOWN' } }) };
    const { clientInfo: _, ...json } = asked.body.startsWith('{') ? JSON.parse(asked.body) : {};
    const question = { ...asked, query: Object.fromEntries(searchParams), json };
    questions.set(key, [...(questions.get(key) ?? []), question]);
    return { data: await answers[key]!(question) };
  });
  return { ...shop, asked: (key: EndpointKey) => questions.get(key) ?? [] };
}
