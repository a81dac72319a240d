/*
 * Renders a text with both kinds of tags switched on and checks what a reader sees and which parts
 * got a span of their own.
 */
import { render } from '@testing-library/react';
import { BMText } from './BMText';

const html = (text: string) => {
  const { container } = render(
    <BMText fontStyle="bodyLarge" fontWeight="regular" checkForBold highlightColor="rgb(1, 2, 3)">
      {text}
    </BMText>,
  );
  // Only tagged pieces are nested texts, which become `span` elements here; untagged pieces stay
  // bare strings of the outer text and aren't listed.
  const spans = [...container.querySelectorAll('span')].map((span) => span.textContent);
  return [container.textContent, spans];
};

it.each([
  ['Books &amp; cards', 'Books & cards', []],
  [
    'Get <bold>free delivery</bold> and <bold>5%</bold> back <color>now</color>',
    'Get free delivery and 5% back now',
    ['free delivery', '5%', 'now'],
  ],
  // An empty span ends the search for its kind.
  [
    '<bold>a</bold><bold></bold><bold>b</bold><color>c</color>',
    'a<bold></bold><bold>b</bold>c',
    ['a', 'c'],
  ],
])('marks the spans of %s', (text, shown, spans) => {
  expect(html(text)).toEqual([shown, spans]);
});
