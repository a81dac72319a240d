/*
 * Renders tagged texts into a DOM, presses what has the role of a link, and compares the words
 * shown and the handlers called. The table covers the splitting of a text, and the last test the
 * inline mode.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { PlaceholderLinkText, type PlaceholderLinkTextProps } from './PlaceholderLinkText';

function press(text: string, props?: Partial<PlaceholderLinkTextProps>) {
  const pressed: string[] = [];
  const { container } = render(
    <PlaceholderLinkText
      text={text}
      placeholderStartTag="link"
      placeholderEndTag="end_link"
      onPress={() => pressed.push('first')}
      onPress2={() => pressed.push('second')}
      {...props}
    />,
  );
  for (const link of screen.queryAllByRole('link')) {
    fireEvent.keyDown(link, { key: 'Enter' });
    fireEvent.click(link);
  }
  // Enter and the click each call the handler, so two links log first, first, second, second;
  // keeping the even places leaves one entry for each link.
  return [container.textContent, pressed.filter((_call, index) => index % 2 === 0)];
}

it.each([
  [
    'Accept {link}terms{end_link} and {link}policy{end_link}.',
    'Accept terms and policy.',
    ['first', 'second'],
  ],
  ['See {link} terms {end_link} first', 'See terms first', ['first']],
  ['See {link} terms {end_link}.', 'See terms.', ['first']],
  ['{link}Terms{end_link} apply', 'Terms apply', ['first']],
  ['One\ntwo\\nthree', 'Onetwo\nthree', []],
  ['{link}a {b} c{end_link}', '{link}a {b} c{end_link}', []],
])('shows %j', (text, shown, pressed) => {
  // A real line break only divides the pieces and vanishes, while a written backslash and n
  // becomes a break. Braces inside a link keep it from matching, so that text stays as it was
  // written.
  expect(press(text)).toEqual([shown, pressed]);
});

it('sends every link of the inline mode to the first handler', () => {
  const text = '{link}a{end_link} b {link}c{end_link}';
  expect(press(text, { inlineMode: true })).toEqual(['a b c', ['first', 'first']]);
});
