/*
 * Drives the field as a browser would show it, with events on the real input element. The first
 * test follows one text from focus through cleaning, clearing and blur; the table checks where the
 * caret lands once a format has changed what was typed.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { LabelledTextInput } from './LabelledTextInput';

it('cleans and formats what is typed, and offers to clear it while it has the focus', () => {
  const typed: string[] = [];
  const onEndEditing = jest.fn();
  render(
    <LabelledTextInput
      label="City"
      stripEmojis
      showRightIcon
      format={(text) => text.toUpperCase()}
      onChangeText={(text) => typed.push(text)}
      onEndEditing={onEndEditing}
    />,
  );
  const input = screen.getByLabelText<HTMLInputElement>('City');
  expect(screen.queryByRole('button')).toBeNull();

  fireEvent.focus(input);
  fireEvent.change(input, { target: { value: 'Oslo 👨‍👩‍👧❤️ №1 ™' } });
  expect(input.value).toBe('OSLO  №1 ™');

  fireEvent.click(screen.getByRole('button'));
  expect(typed).toEqual(['OSLO  №1 ™', '']);

  // Typed after clearing, so that the blur has a text to hand over, already formatted by the
  // change.
  fireEvent.change(input, { target: { value: 'Bergen' } });
  fireEvent.blur(input);
  expect(screen.queryByRole('button')).toBeNull();
  expect(onEndEditing.mock.lastCall[0].nativeEvent.text).toBe('BERGEN');
});

// In the second row the caret stands behind "1234 9", which is five digits. In "1234 9567 8" the
// fifth digit ends at 6, so the caret skips the gap.
it.each([
  ['a digit that moves the gaps', '12934 5678', 3, '1293 4567 8', 3],
  ['one at a gap', '1234 95678', 6, '1234 9567 8', 6],
  ['what does not belong there', '12x34 5678', 3, '1234 5678', 2],
])('keeps the caret behind %s', async (_, typed, typedAt, shown, caret) => {
  // The lookahead sets a gap only where another digit follows, so "1234" gets no space at its end.
  const group = (text: string) => text.replace(/\D/g, '').replace(/(\d{4})(?=\d)/g, '$1 ');
  render(<LabelledTextInput label="Card" value="1234 5678" format={group} />);
  const input = screen.getByLabelText<HTMLInputElement>('Card');
  act(() => input.focus());
  // Awaited, because the caret is moved in a microtask after the input event.
  await act(async () => {
    // The prototype's setter goes past React's own record of the value, so that React takes the
    // event for a change. It is done by hand because the caret must be placed between the new
    // value and the event.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(input, typed);
    input.setSelectionRange(typedAt, typedAt);
    fireEvent.input(input);
  });
  expect([input.value, input.selectionStart]).toEqual([shown, caret]);
});
