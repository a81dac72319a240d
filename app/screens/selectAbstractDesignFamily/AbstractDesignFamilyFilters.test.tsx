/*
 * Opens the filter screen in both of its roles: for a caller with its own filters and callbacks,
 * and for the list in the store. Each test then closes it and looks at what was left in the store.
 */
import { screen } from '@testing-library/react';
import { type AbstractFilterGroup, OptionTemplate } from '../../products/AbstractDesign';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { openList } from '../../state/abstractCategory';

/**
 * Each group has the same two options, both unticked at first, so a name alone doesn't tell the
 * group.
 */
const group = (typeName: string, optionTemplate?: OptionTemplate): AbstractFilterGroup => ({
  typeName,
  name: typeName,
  optionTemplate,
  options: ['One', 'Two'].map((name) => ({ value: name, name, isSelected: false })),
});

test('a caller hears of each choice, with those before it, and no list is loaded', async () => {
  const onFilterChanged = jest.fn();
  const onSortBy = jest.fn();
  const app = await renderScreen('AbstractDesignFamilyFilters', {
    params: {
      filters: {
        attributeFilters: [group('size', OptionTemplate.COLOR_OPTION)],
        tagFilters: [group('orientation'), group('colour', OptionTemplate.COLOR_OPTION)],
      },
      onFilterChanged,
      onSortBy,
      sortedBy: 'newest',
    },
  });
  const isChecked = (name: string) =>
    screen.getByRole('radio', { name }).getAttribute('aria-checked') === 'true';
  expect(isChecked('New')).toBe(true);
  await press('Best sellers');
  expect(isChecked('Best sellers')).toBe(true);
  expect(onSortBy).toHaveBeenCalledWith(
    expect.objectContaining({ valueStudioSelection: 'best_match' }),
  );

  // Only tags can be colours.
  expect(screen.queryAllByText('One')).toHaveLength(2);
  // Found by test id, which joins the group's type and the option's value.
  await press('abstract_filters.colour.One');
  await press('abstract_filters.colour.Two');
  // The second call must carry the first tick as well, which shows that the screen keeps the
  // choices between taps.
  const [changed, option] = onFilterChanged.mock.lastCall!;
  expect(changed.options).toMatchObject([{ isSelected: true }, { isSelected: true }]);
  expect(option).toMatchObject({ value: 'Two', isSelected: true });

  await press('Back');
  // With `onSortBy` given, the choice went to the caller and the store's order is as it was.
  expect(app.store.getState().abstractCategory.sortBy).toBe(1);
  expect(app.shown()?.name).toBe('Home');
});

test('a list that the shop has not answered yet is left to its grid, which knows its filters', async () => {
  const app = await renderScreen('AbstractDesignFamilyFilters', {
    actions: [openList({ listId: 'shirts', categoryId: 7 })],
  });
  await press('New');
  await press('Back');
  expect(app.shown()?.name).toBe('Home');
  expect(app.store.getState().abstractCategory.sortBy).toBe(2);
  // No answer has put filters into the store, so closing starts no load.
  expect(app.asked('designListV3')).toEqual([]);
});
