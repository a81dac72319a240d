import type { ShopAnswer } from '../types.ts';

/** Of the site itself, which the app leaves out of view. */
export const SITE = {
  header: '<header style="height: 35px; margin: -24px 0 24px">Brightmoor</header>',
  footer: '<footer style="height: 40px">Brightmoor</footer>',
};

export const escapeHtml = (text: string) =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** No line begins with a French question mark, or with the "cm" of "40 cm". */
const keepTogether = (text: string) => text.replaceAll(/ (?=[?!:;]|cm\b)/g, '&nbsp;');

/** A small web page, as the app shows it inside itself. */
export function pageOf(
  title: string,
  paragraphs: string[],
  { header, footer } = { header: '', footer: '' },
): ShopAnswer {
  const html = `<!doctype html><meta charset="utf-8"><title>${title}</title>
<meta name="viewport" content="width=device-width">
<style>body { min-height: calc(100vh - 48px) } footer { position: sticky; top: 100vh }</style>
<body style="font: 16px/1.5 sans-serif; margin: 24px; color: #383838; text-wrap: pretty">
${header}<h1 style="font-size: 22px; line-height: 1.3">${keepTogether(title)}</h1>
${paragraphs.map((text) => `<p>${keepTogether(text)}</p>`).join('\n')}${footer}`;
  return { bytes: Buffer.from(html), type: 'text/html; charset=utf-8' };
}
