import { fireEvent, render, screen } from '@testing-library/react';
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

  fireEvent.change(input, { target: { value: 'Bergen' } });
  fireEvent.blur(input);
  expect(screen.queryByRole('button')).toBeNull();
  expect(onEndEditing.mock.lastCall[0].nativeEvent.text).toBe('BERGEN');
});
