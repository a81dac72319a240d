import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { WheelPicker } from './WheelPicker';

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
  fireEvent.wheel(rows);
  fireEvent.click(germany);
  fireEvent.scroll(rows, { target: { scrollTop: ROW } });
  expect(screen.getByRole('option', { selected: true }).textContent).toBe('DE');
});
