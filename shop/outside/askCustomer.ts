import { escapeHtml } from '../pages/pageOf.ts';
import { badField } from '../server/input.ts';
import type { ShopAnswer, ShopRequest } from '../types.ts';

/** A page may send people to the app and to web pages, and run nothing. */
const PROTOCOLS = ['http:', 'https:', 'brightmoor:'];

export interface Choice {
  label: string;
  /** With what the customer comes back to the app. */
  answer: Record<string, string>;
}

interface Question {
  service: string;
  color: string;
  choices: Choice[];
  /** Whether the app wants to see photos, or only to know who this is. */
  wantsPhotos?: boolean;
  /** Whether the answer stands behind "#", where no server reads it. */
  inFragment?: boolean;
}

/** The page on which an outside service asks whether the app may see the customer's photos. */
export function askCustomer(
  { query }: ShopRequest,
  { service, color, choices, inFragment, wantsPhotos = true }: Question,
): ShopAnswer {
  const back = query.get('redirect_uri') ?? '';
  if (!URL.canParse(back) || !PROTOCOLS.includes(new URL(back).protocol)) {
    throw badField('redirect_uri', 'must be the address of the app');
  }
  const state = query.get('state');
  const links = choices.map(({ label, answer }, at) => {
    const fields = new URLSearchParams({ ...answer, ...(state && { state }) });
    const address = `${back}${inFragment ? '#' : back.includes('?') ? '&' : '?'}${fields}`;
    return `<a class="${at === 0 ? 'first' : ''}" href="${escapeHtml(address)}">${label}</a>`;
  });
  const page = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${service}</title>
<style>
  body { margin: 0; font: 16px/1.5 system-ui, sans-serif; color: #222; background: #f4f5f7 }
  header { padding: 16px 24px; color: #fff; background: ${color}; font-size: 20px; font-weight: 600 }
  main { max-width: 400px; margin: 24px auto; padding: 24px; background: #fff; border-radius: 12px }
  h1 { margin: 0 0 8px; font-size: 22px; line-height: 1.3 }
  a { display: block; margin-top: 12px; padding: 12px; border-radius: 8px; text-align: center;
    text-decoration: none; color: ${color}; border: 1px solid currentColor }
  a.first { margin-top: 24px; color: #fff; background: ${color}; border-color: ${color} }
</style>
<header>${service}</header>
<main>
  <h1>Brightmoor would like to ${wantsPhotos ? 'see your photos' : 'know who you are'}</h1>
  <p>You are signed in as Anna Jansen. ${
    wantsPhotos
      ? 'Brightmoor can look at your albums and photos and changes none of them.'
      : 'Brightmoor gets your name and your e-mail address.'
  }</p>
  ${links.join('\n  ')}
</main>
</html>`;
  return { bytes: Buffer.from(page), type: 'text/html; charset=utf-8' };
}
