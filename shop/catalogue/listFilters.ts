/*
 * Works out which filters a list of designs offers, reads the customer's choice from the query,
 * and tests designs against it. All three jobs go through FILTERS, where each filter's optionOf
 * puts a design under one option or none. readChosen makes a map from filter to chosen values;
 * fitsChosen turns that map into a test for designs, and listFilterGroups uses it to mark the
 * selected options.
 */
import { ShopError } from '../types.ts';
import { GROUPS } from './categories.ts';
import type { Design } from './designs/designs.ts';
import { familiesIn } from './listings.ts';
import { describeVariant, sizeIn } from './products.ts';
import { type Word, wordOf } from './words.ts';

interface Option {
  value: string;
  name: string;
  hexColor?: string;
}

interface Filter {
  list: 'tagFilters' | 'attributeFilters';
  typeName: string;
  word: Word;
  optionTemplate: 'CheckBoxOption' | 'BlockValueOption' | 'ColorOption';
  /** Under which of its options a design falls, if any. */
  optionOf: (design: Design, locale: string) => Option | undefined;
}

const tag = (typeName: 'style' | 'color' | 'orient', word: Word): Filter => ({
  list: 'tagFilters',
  typeName,
  word,
  optionTemplate: typeName === 'color' ? 'ColorOption' : 'CheckBoxOption',
  optionOf(design, locale) {
    // The first group that fits wins, so the order within GROUPS decides for a design that would
    // fit several.
    const found = GROUPS[typeName].find(({ fits }) => fits(design));
    if (!found) return undefined;
    const option = { value: String(found.tag), name: wordOf(found.word as Word, locale) };
    return found.color ? { ...option, hexColor: found.color } : option;
  },
});

const attribute = (
  typeName: string,
  word: Word,
  optionTemplate: Filter['optionTemplate'],
  optionOf: Filter['optionOf'],
): Filter => ({ list: 'attributeFilters', typeName, word, optionTemplate, optionOf });

const MATERIALS: Record<number, Word> = { 130: 'canvas', 131: 'acrylic', 132: 'metallic' };

/** "shirt_navy_M_30x40" says colour and size; nothing for all that is no shirt. */
const garmentOf = ({ scene, product }: Design) =>
  scene === 'shirt' ? product.productUid.split('_').slice(1, 3) : [];

/** What lists can be narrowed by; each shows those that make a difference in it. */
const FILTERS: Filter[] = [
  attribute('ProductType', 'material', 'CheckBoxOption', ({ product }, locale) => {
    // Product types outside MATERIALS give undefined, so their designs have no option here and a
    // chosen material leaves them out.
    const word = MATERIALS[product.productTypeId];
    return word && { value: String(product.productTypeId), name: wordOf(word, locale) };
  }),
  attribute('GarmentColor', 'apparel', 'CheckBoxOption', (design, locale) => {
    const [color] = garmentOf(design);
    return color ? { value: color, name: wordOf(color as Word, locale) } : undefined;
  }),
  attribute('GarmentSize', 'size', 'BlockValueOption', (design) => {
    const [, size] = garmentOf(design);
    return size ? { value: size, name: size } : undefined;
  }),
  attribute('PaperFormat', 'size', 'BlockValueOption', ({ scene, product }, locale) => {
    // Products with options are named by these, because their size alone may not tell them apart.
    // Shirts drop out below, as GarmentSize already covers them.
    const name = product.options ? describeVariant(product, locale) : sizeIn(product, locale);
    return scene === 'shirt' ? undefined : { value: String(product.paperFormatId), name };
  }),
  tag('style', 'styles'),
  tag('color', 'colour'),
  tag('orient', 'orientation'),
];

/**
 * Keys are the very objects in FILTERS, compared by identity; a copy of a filter would not be
 * found again in listFilterGroups.
 */
type Chosen = Map<Filter, string[]>;

/** "filters[tagFilters][0][typeName]=color&filters[tagFilters][0][values][0]=103" and so on. */
export function readChosen(query: URLSearchParams): Chosen {
  const chosen: Chosen = new Map();
  for (const [key, typeName] of query) {
    // Only the typeName keys match; all others are skipped here. The number in the key ties a name
    // to its values: "filters[tagFilters][0][typeName]" leads to the keys that start with
    // "filters[tagFilters][0][values]".
    const [, list, group] = /^filters\[(\w+)\]\[(\d+)\]\[typeName\]$/.exec(key) ?? [];
    if (!list) continue;
    const filter = FILTERS.find((each) => each.list === list && each.typeName === typeName);
    if (!filter) throw new ShopError('BAD_REQUEST', `There is no filter ${typeName}`, 400);
    const start = `filters[${list}][${group}][values]`;
    const values = [...query].filter(([name]) => name.startsWith(start)).map(([, value]) => value);
    // A filter named without values is left out, since an empty list in the map would let no
    // design through.
    if (values.length > 0) chosen.set(filter, values);
  }
  return chosen;
}

/**
 * A design needs one of the chosen values in every chosen filter: two colours widen the list, a
 * colour and a style narrow it. An empty map lets everything pass. The locale affects only names,
 * which are not compared.
 */
export const fitsChosen = (chosen: Chosen) => (design: Design) =>
  [...chosen].every(([{ optionOf }, values]) =>
    values.includes(optionOf(design, 'en-XX')?.value ?? ''),
  );

/** The filters of a category, with what the customer chose. */
export function listFilterGroups(categoryId: number, locale: string, chosen: Chosen) {
  // Takes the whole category, not what is left after the choice, so the other options stay on
  // offer once one is chosen.
  const designs = familiesIn(categoryId, 0).flat();
  const groups = FILTERS.flatMap((filter) => {
    const options = new Map<string, Option>();
    for (const design of designs) {
      const option = filter.optionOf(design, locale);
      if (option) options.set(option.value, option);
    }
    // With fewer than two options there is nothing to choose between, and the filter is not shown.
    if (options.size < 2) return [];
    const { list, typeName, word, optionTemplate } = filter;
    const group = {
      typeName,
      name: wordOf(word, locale),
      optionTemplate,
      options: [...options.values()].map((option) => ({
        ...option,
        isSelected: chosen.get(filter)?.includes(option.value) ?? false,
      })),
    };
    return [{ list, group }];
  });
  const of = (wanted: Filter['list']) =>
    groups.filter(({ list }) => list === wanted).map(({ group }) => group);
  return { tagFilters: of('tagFilters'), attributeFilters: of('attributeFilters') };
}
