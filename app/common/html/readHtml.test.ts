/*
 * Checks how HTML is turned into runs: white space, paragraphs, lists, entities, links and broken
 * markup. Each result is written as one string, so that a case shows text and looks at a glance. A
 * last test guards the time that reading takes.
 */
import { readHtml } from './readHtml';

/** Runs as text, with their looks in brackets. */
const read = (html: string) =>
  readHtml(html)
    .map(({ text, isBold, isItalic, link }) => {
      // A bold and italic run "of the" is written as "[bi of the]", and a link puts its address
      // after a colon. Underlining isn't shown.
      const looks = `${isBold ? 'b' : ''}${isItalic ? 'i' : ''}${link ? `:${link}` : ''}`;
      return looks ? `[${looks} ${text}]` : text;
    })
    .join('');

it.each([
  ['Paper &amp; <b>ink <i>of\n  the</i> best</b>', 'Paper & [b ink ][bi of the][b  best]'],
  [' <p>One</p>\n<p>Two<br/>three</p> ', 'One\n\nTwo\nthree'],
  [
    '<div>Sizes:</div><ul><li> A4</li><li>A5</li></ul><ol><li>x<li>y</ol>',
    'Sizes:\n\n•  A4\n•  A5\n\n1.  x\n2.  y',
  ],
  ['Spelled out: &lt;b&gt;bold&lt;/b&gt;, 3 < 4 > 2', 'Spelled out: <b>bold</b>, 3 < 4 > 2'],
  ['a<script>alert("<p>")</script><!-- <b> --><style>p{}</style><svg onload="x>y">b</svg>', 'ab'],
  [
    '<a class="x" href="https://a.example/?b&amp;c">web</a> <a href=mailto:me@a.example>letter</a>',
    '[:https://a.example/?b&c web] [:mailto:me@a.example letter]',
  ],
  [
    '<a href="javascript:alert(1)">a</a><a href=" java&#115;cript:x">b</a><a href="/basket">c</a>',
    'abc',
  ],
  ['</b>unclosed <b>and</i> <b>nested</b> x', 'unclosed [b and][b  ][b nested][b  x]'],
])('reads %j', (html, text) => {
  expect(read(html)).toBe(text);
});

it('takes no time over broken texts, however long', () => {
  const start = performance.now();
  for (const part of ['a', '<a', '<a "', "<a '", '<a href=', '<!--', '<script', '</', ' ', '&']) {
    readHtml(`<${part.repeat(100_000 / part.length)}`);
  }
  // None of the parts contains a ">", so the first "<" is never closed. Starting a new search to
  // the end of the text at each of some ten thousand places would go far beyond this limit, which
  // holds for all the texts together.
  expect(performance.now() - start).toBeLessThan(3000);
});
