import type { CatalogueDesign } from '../app/products/CatalogueDesign';
import { filterFamilies, getSelectedFilters } from '../app/services/catalogue/filterFamilies';

const DESIGNS = 2000;
const FAMILY_SIZE = 4;
const KINDS = ['color', 'style', 'orient', 'size', 'foil'] as const;
const TAGS_PER_KIND = 20;

const tagOf = (kind: number, index: number) => kind * 100 + (index % TAGS_PER_KIND);

/** Every design has two tags of each kind; one in three belongs to a group of designs. */
const design = (id: number): CatalogueDesign => ({
  designId: id,
  productId: 1,
  productTypeId: 4,
  previewId: String(id),
  spotFinishes: [1],
  groupId: id % 3 === 0 ? id % 500 : null,
  categoryIds: [312, 600 + (id % 7)],
  tags: KINDS.flatMap((_, kind) => [tagOf(kind, id * (kind + 3)), tagOf(kind, id + 7)]),
});

const families = Array.from({ length: DESIGNS / FAMILY_SIZE }, (_, family) =>
  Array.from({ length: FAMILY_SIZE }, (_, index) => design(family * FAMILY_SIZE + index)),
);
const filters = Object.fromEntries(
  KINDS.map((name, kind) => [
    name,
    Array.from({ length: TAGS_PER_KIND }, (_, index) => ({ tag: tagOf(kind, index) })),
  ]),
);

/** A customer taps one filter after the other, from none selected to half of them. */
function tapThrough(): number[] {
  const selected: number[] = [];
  const times: number[] = [];
  for (let tap = 0; tap < (KINDS.length * TAGS_PER_KIND) / 2; tap++) {
    selected.push(tagOf(tap % KINDS.length, Math.floor(tap / KINDS.length)));
    const start = performance.now();
    filterFamilies(families, getSelectedFilters(filters, selected), tap % 2 ? [601, 602] : []);
    times.push(performance.now() - start);
  }
  return times;
}

/** The slowest tap. Each counts with its best round, as the machine does other work besides. */
export async function bench() {
  const rounds = Array.from({ length: 5 }, tapThrough);
  const taps = rounds[0]!.map((_, tap) => Math.min(...rounds.map((times) => times[tap]!)));
  return [{ name: `filter ${DESIGNS} designs`, value: Math.max(...taps), unit: 'ms', limit: 16 }];
}
