/*
 * Clicks a row, hides the sheet by rendering it again, and clicks the same element once more: the
 * action must have run only once.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { ActionSheet } from './ActionSheet';

test('a second tap, while the sheet goes, does nothing', () => {
  const onPress = jest.fn();
  const sheet = (isVisible: boolean) => (
    <ActionSheet isVisible={isVisible} onClose={() => {}} actions={[{ title: 'Order', onPress }]} />
  );
  const { rerender } = render(sheet(true));
  const row = screen.getByText('Order');
  fireEvent.click(row);
  rerender(sheet(false));
  fireEvent.click(row);
  expect(onPress).toHaveBeenCalledTimes(1);
});
