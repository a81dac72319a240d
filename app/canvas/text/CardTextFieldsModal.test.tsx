/*
 * Takes the form through one whole visit: reading three pages, editing, moving on with Enter, and
 * applying. Fake timers make the delayed closing observable.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { CardTextFieldsModal } from './CardTextFieldsModal';

/**
 * An `undefined` content still makes an editable field, whereas no arguments at all make a page
 * without texts.
 */
const withTexts = (...contents: (string | undefined)[]) =>
  ({
    format: { visible_width: 148, visible_height: 105 },
    frameTextMap: contents.map((content) => ({ content })),
  }) as PageRecord;

test('all texts of a card are read, changed and handed over page by page', () => {
  jest.useFakeTimers();
  const onApply = jest.fn();
  const onRequestClose = jest.fn();
  const names = 'Anna\n&\nLouis';
  const pages = [withTexts('Thank you', undefined), withTexts(), withTexts(names)];
  render(
    <CardTextFieldsModal
      visible
      designStructure={{ pages, orientationId: 1 }}
      onApply={onApply}
      onRequestClose={onRequestClose}
    />,
  );
  const input = (place: string) => screen.getByTestId(`card_input_field_${place}`);
  // The third of three pages is an inside page; a back page would need a fourth, or a card of just
  // two.
  expect(screen.getByText('2nd inside page')).toBeTruthy();
  expect(screen.queryByText('Back page')).toBeNull();
  expect(screen.getByTestId('disabled_field_1_0').textContent).toBe("Can't personalise text");

  // Every line is visible.
  expect(input('2_0').getAttribute('rows')).toBe('3');

  fireEvent.change(input('0_0'), { target: { value: 'Merci' } });
  // Enter in the last field of the first page skips the second page, which has no editable field.
  fireEvent.focus(input('0_1'));
  fireEvent.keyDown(input('0_1'), { key: 'Enter' });
  expect(document.activeElement).toBe(input('2_0'));

  fireEvent.click(screen.getByTestId('cardTextFields_apply'));
  // The untouched field is handed over as `undefined`, not as empty text, and the page without
  // texts keeps its place in the list.
  expect(onApply).toHaveBeenCalledWith([
    {
      name: 'Front page',
      fields: [
        { value: 'Merci', disabled: false },
        { value: undefined, disabled: false },
      ],
    },
    { name: '1st inside page', fields: [{ value: "Can't personalise text", disabled: true }] },
    { name: '2nd inside page', fields: [{ value: names, disabled: false }] },
  ]);
  // Closing waits for the timer, so it hasn't happened yet right after the press.
  expect(onRequestClose).not.toHaveBeenCalled();
  act(() => void jest.advanceTimersByTime(50));
  expect(onRequestClose).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
