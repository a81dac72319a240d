/*
 * Checks that tellApart gives times to designs of the same name only, and seconds only where
 * minutes coincide.
 */
import { type DraftItem, DraftItemType } from '../../../state/draftItems';
import { tellApart } from './describeDraft';

/**
 * The date is built and read in local time, so the expected hours hold in any time zone.
 */
const design = (title: string, ...time: [number, number, number]) =>
  ({
    type: DraftItemType.REMOTE,
    productTypeId: 5,
    updatedAt: new Date(2027, 0, 2, ...time).getTime(),
    data: { title },
  }) as DraftItem;

test('designs that are called the same are told apart by when they were changed', () => {
  const items = [
    design('Anna', 10, 0, 5),
    design('Anna', 10, 0, 9),
    design('Anna', 9, 30, 0),
    design('Ben', 10, 0, 5),
  ];
  const times = items.map((item) => tellApart(items).get(item)?.split(', ')[1]);
  expect(times).toEqual(['10:00:05', '10:00:09', '09:30', undefined]);
});
