/*
 * Renders the catalogue list into a DOM and checks the order of its items, the item a tap reports,
 * and the text and colour of the tags.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { type CreateRow, flattenRowItems } from '../../../state/contentfulCreate';
import { HomeCatalogueList } from './HomeCatalogueList';

/**
 * Covers the gaps that content can have: a null item, a row without items and a 'blank' badge.
 */
const rows = [
  { items: [{ name: 'A', title: 'Alpha', badgeText: 'blank' }, null] },
  {},
  {
    items: [
      {
        name: 'B',
        title: 'Beta',
        badgeText: '-50%',
        badgeColor: '#fab150',
        plusVoucher: { discount: 60, code: 'P' },
      },
      { name: 'C', title: 'Gamma', badgeText: '-20%' },
    ],
  },
] as unknown as CreateRow[];

/**
 * Relies on the tag being drawn right before the title; null means that the tile has no tag.
 */
const tagOf = (title: string) => {
  const tag = screen.getByText(title).previousElementSibling;
  return tag && [tag.textContent, getComputedStyle(tag).backgroundColor];
};

test('shows the items of all rows in one list, and says which one was tapped', () => {
  const tapped: string[] = [];
  render(<HomeCatalogueList rows={rows} onPress={({ name }) => tapped.push(name)} />);
  expect(flattenRowItems(rows).map(({ name }) => name)).toEqual(['A', 'B', 'C']);
  // The index counts across rows: Alpha is 0, so Beta is 1.
  fireEvent.click(screen.getByTestId('create.rows.1'));
  expect(tapped).toEqual(['B']);
});

// Beta's voucher gives members -60% instead of -50%. Gamma has none, so its -20% stays and only
// the colour changes.
test.each([
  [false, ['-50%', 'rgb(254, 232, 203)'], ['-20%', 'rgb(251, 207, 207)']],
  [true, ['-60%', 'rgb(198, 226, 230)'], ['-20%', 'rgb(198, 226, 230)']],
])('tags in the colours of tile or membership (member: %s)', (isPlus, beta, gamma) => {
  render(<HomeCatalogueList rows={rows} onPress={() => {}} isPlus={isPlus} />);
  expect([tagOf('Alpha'), tagOf('Beta'), tagOf('Gamma')]).toEqual([null, beta, gamma]);
});
