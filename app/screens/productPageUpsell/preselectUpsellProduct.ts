import { Attributes } from '../../products/Attributes';
import type { PersonalizedUpsell, UpsellProduct } from '../../products/PersonalizedUpsell';

export type Suggestion = NonNullable<PersonalizedUpsell['suggestions']>[number];
type Described = Pick<UpsellProduct, 'attributes'>;

const SIZES = ['S', 'M', 'L', 'XL', '2XL', '3XL'];

/** The next larger size; whoever wears the largest gets the one below. */
export const nextGarmentSize = (size: string | undefined): string | undefined =>
  size === '3XL' ? '2XL' : SIZES[SIZES.indexOf(size ?? '') + 1 || SIZES.length];

export const attributeValueOf = ({ attributes }: Described, key: string) =>
  attributes.find((attribute) => attribute.key === key)?.value;

/** Whether both are alike, apart from one attribute. */
export function isAlike(a: Described, b: Described, omitted?: string) {
  const describe = ({ attributes }: Described) =>
    attributes
      .filter(({ key }) => key !== omitted)
      .map(({ key, value }) => JSON.stringify([key, value]))
      .sort()
      .join();
  return describe(a) === describe(b);
}

/**
 * What an offer shows first: the customer's own choice or, of the nearest size that there is, the
 * same colour, else the first. `current` is what was chosen of the offer before.
 */
export function preselectUpsellProduct(
  { products, options }: Suggestion,
  chosen: Described | undefined,
  current: Described | undefined,
): UpsellProduct | undefined {
  const same = chosen && products.find((product) => isAlike(product, chosen));
  if (same) return same;
  const wanted = current ?? chosen ?? { attributes: [] };
  const color = attributeValueOf(wanted, Attributes.GarmentColor);
  const colors =
    options?.find(({ attribute }) => attribute === Attributes.GarmentColor)?.values ?? [];

  const tried = new Set<string | undefined>();
  let size = attributeValueOf(wanted, Attributes.GarmentSize);
  while (!tried.has(size)) {
    tried.add(size);
    const ofSize = products.filter(
      (each) => attributeValueOf(each, Attributes.GarmentSize) === size,
    );
    for (const value of [color, ...colors.map((each) => each.value)]) {
      const found = ofSize.find(
        (each) => attributeValueOf(each, Attributes.GarmentColor) === value,
      );
      if (found) return found;
    }
    const next = nextGarmentSize(size);
    if (!next) break;
    size = next;
  }
  return products[0];
}
