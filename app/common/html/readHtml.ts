import { decodeHTML } from '../../platform/decodeHTML';

/** Letters that look the same from the first to the last. */
export interface Run {
  text: string;
  isBold?: boolean;
  isItalic?: boolean;
  isUnderlined?: boolean;
  link?: string;
}

const LOOKS: Record<string, 'isBold' | 'isItalic' | 'isUnderlined'> = {
  b: 'isBold',
  strong: 'isBold',
  h1: 'isBold',
  h2: 'isBold',
  h3: 'isBold',
  h4: 'isBold',
  i: 'isItalic',
  em: 'isItalic',
  u: 'isUnderlined',
};
/** Elements that begin and end with an empty line, and those with a line of their own. */
const PARAGRAPHS = /^(p|ul|ol|h\d)$/;
const LINES = /^(div|li|tr)$/;

const NEVER_SHOWN = /<!--[\s\S]*?(-->|$)|<(script|style|head)\b[\s\S]*?(<\/\2\s*>|$)/gi;
/** Nothing in it may match in two ways, nor reach into the next tag, or a broken text would take minutes. */
const TAG = /<(\/?)([a-z][a-z\d]*)(?![a-z\d])((?:"[^"]*"|'[^']*'|[^'"<>])*)>/gi;
const HREF = /\shref\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+))/i;

function readLink(attributes: string) {
  const [, ...values] = HREF.exec(attributes) ?? [];
  const link = decodeHTML(values.find(Boolean) ?? '').trim();
  return /^(https?:\/\/|mailto:)/i.test(link) ? link : undefined;
}

/** Reads a short text of the shop. Of markup that it doesn't know, the words stay. */
export function readHtml(html: string): Run[] {
  const source = html.replace(NEVER_SHOWN, '');
  const runs: Run[] = [];
  const open = { isBold: 0, isItalic: 0, isUnderlined: 0 };
  /** How many entries the lists have so far that we are in; null where they aren't numbered. */
  const lists: (number | null)[] = [];
  let link: string | undefined;
  /** Wait for the next words: line breaks, and a list's dot or number. */
  let breaks = 0;
  let marker = '';

  function write(raw: string) {
    let text = raw.replace(/[ \t\r\n\f]+/g, ' ');
    if (breaks || marker || !runs.length || runs.at(-1)!.text.endsWith(' ')) {
      text = text.replace(/^ /, '');
    }
    if (!text) return;
    const before = (runs.length ? '\n'.repeat(breaks) : '') + marker;
    if (before) runs.push({ text: before });
    runs.push({
      // Only after the cut, or "&lt;b&gt;" would become a tag.
      text: decodeHTML(text),
      ...(open.isBold > 0 && { isBold: true }),
      ...(open.isItalic > 0 && { isItalic: true }),
      ...(open.isUnderlined > 0 && { isUnderlined: true }),
      ...(link && { link }),
    });
    breaks = 0;
    marker = '';
  }

  function take(name: string, isEnd: boolean, attributes: string) {
    if (name === 'br') breaks++;
    else if (PARAGRAPHS.test(name)) breaks = Math.max(breaks, lists.length > 1 ? 1 : 2);
    else if (LINES.test(name)) breaks = Math.max(breaks, 1);

    const look = LOOKS[name];
    if (look) open[look] = Math.max(open[look] + (isEnd ? -1 : 1), 0);
    if (name === 'a') link = isEnd ? undefined : readLink(attributes);
    if (name === 'ul' || name === 'ol') {
      if (isEnd) lists.pop();
      else lists.push(name === 'ol' ? 0 : null);
    }
    if (name === 'li' && !isEnd) {
      const count = lists.pop() ?? null;
      lists.push(count === null ? null : count + 1);
      marker = count === null ? '•  ' : `${count + 1}.  `;
    }
  }

  let end = 0;
  for (const match of source.matchAll(TAG)) {
    write(source.slice(end, match.index));
    take(match[2]!.toLowerCase(), match[1] === '/', match[3]!);
    end = match.index + match[0].length;
  }
  write(source.slice(end));
  return runs;
}
