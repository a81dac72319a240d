/*
 * Checks who may show when several modals want to at once. One is opened by its owner, two ask
 * `useTurn` first, and each step redraws them, lets time pass and lists the visible names.
 */
import { act, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { Modal } from './Modal';
import { useTurn } from './turns';

function Offer({ name, isWanted = true }: { name: string; isWanted?: boolean }) {
  return (
    <Modal visible={useTurn(isWanted)}>
      <Text>{name}</Text>
    </Modal>
  );
}

const shown = () =>
  ['asked for', 'sale', 'welcome'].filter((name) => screen.queryByText(name) !== null);

test('what opens unasked waits until the customer has closed everything, and for each other', () => {
  jest.useFakeTimers();
  const draw = (isOpen: boolean, isSale: boolean) => (
    <>
      <Modal visible={isOpen}>
        <Text>asked for</Text>
      </Modal>
      <Offer name="sale" isWanted={isSale} />
      <Offer name="welcome" />
    </>
  );
  const { rerender } = render(draw(true, true));
  const next = (isOpen: boolean, isSale: boolean) => {
    rerender(draw(isOpen, isSale));
    // Turns may pass with a delay, so five seconds of faked time run before looking.
    act(() => {
      jest.advanceTimersByTime(5000);
    });
    return shown();
  };
  expect(next(true, true)).toEqual(['asked for']);
  expect(next(false, true)).toEqual(['sale']);
  // "welcome" was wanted all along and shows only now that "sale" is withdrawn.
  expect(next(false, false)).toEqual(['welcome']);
  jest.useRealTimers();
});
