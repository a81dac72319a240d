/*
 * Drives the wheels through DOM events and checks which choice reaches the owner, first for a
 * plain list, then for the time wheels built elsewhere.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { DateTimeWheels } from '../inputs/DateTimeWheels';
import { WheelPicker } from './WheelPicker';

/**
 * Must equal the picker's own row height: scrolled by 44, the wheel stands at row 1, 'FI'.
 */
const ROW = 44;
const options = ['DK', 'FI', 'DE'].map((key) => ({ key, value: key }));

function Countries() {
  const [country, setCountry] = useState('DK');
  return <WheelPicker options={options} selectedKey={country} onChange={setCountry} />;
}

test('a tapped row is chosen at once, and none of those that pass by on the way there', () => {
  render(<Countries />);
  const germany = screen.getByRole('option', { name: 'DE' });
  const rows = germany.parentElement!.parentElement!;
  // Marks the wheel as touched, so that scrolling would choose; the click has to undo this, or the
  // scroll to row 1 would choose 'FI'.
  fireEvent.wheel(rows);
  fireEvent.click(germany);
  fireEvent.scroll(rows, { target: { scrollTop: ROW } });
  expect(screen.getByRole('option', { selected: true }).textContent).toBe('DE');
});

test('a chosen hour does not depend on today, which lacks one when the clocks go forward', () => {
  const chooseOn = (today: string) => {
    const onChange = jest.fn();
    const date = new Date(today);
    const { unmount } = render(
      <DateTimeWheels mode="time" is24h label="" {...{ date, onChange }} />,
    );
    fireEvent.click(screen.getAllByRole('option', { name: '02' })[0]!);
    unmount();
    return onChange.mock.lastCall;
  };
  const [chosen] = chooseOn('2027-03-28T09:30')!;
  expect([chosen.getHours(), chosen.getMinutes()]).toEqual([2, 30]);
  // Both days must give the very same moment, not just the same hour.
  expect(chooseOn('2027-01-01T09:30')).toEqual([chosen]);
});
