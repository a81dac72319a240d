/*
 * Checks through the rendered host that an alert raised during typing neither disturbs the typed
 * text nor gets lost itself.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { BMAlert } from '../../platform/alert';
import { AlertHost } from './AlertHost';

test('news wait until what the customer is typing is sent', () => {
  const send = jest.fn();
  render(<AlertHost />);
  act(() => BMAlert('Code', null, [{ text: 'Send', onPress: send }], { numOfTextInputs: 1 }));
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'SPRING' } });
  // This one is newer, yet the alert with the field must stay in front.
  act(() => BMAlert('News'));
  fireEvent.click(screen.getByText('Send'));
  expect(send).toHaveBeenCalledWith('SPRING');
  expect(screen.getByText('News')).toBeTruthy();
});
