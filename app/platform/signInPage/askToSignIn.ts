import { settings } from '../../settings';
import { randomText } from '../randomText';
import { signInPage } from '.';

/**
 * Asks the customer on a service's page, by OAuth 2. Gives the fields with which the service
 * answered, an `error` among them when it refused; nothing when the customer closed the page.
 */
export async function askToSignIn(page: string, fields: Record<string, string>) {
  const state = randomText();
  const query = new URLSearchParams({ ...fields, redirect_uri: settings.signInReturnUrl, state });
  const back = await signInPage.show(`${page}?${query}`);
  if (!back) return undefined;
  const { searchParams, hash } = new URL(back);
  const answer: Record<string, string> = {
    ...Object.fromEntries(searchParams),
    ...Object.fromEntries(new URLSearchParams(hash.slice(1))),
  };
  if (answer.state !== state) throw new Error('The answer is to another question');
  return answer;
}
