/*
 * Decides whether a chosen garment or phone case is unavailable, by narrowing the variants to the
 * choice and looking for one still on offer; other product types are never reported as sold out.
 */
import { Attributes } from '../../products/Attributes';
import { filterProducts } from '../../products/abstractProductItems';
import { isApparelTypeId, isPhoneCaseTypeId } from '../../products/productTypePredicates';
import type { OpenProduct } from './readProduct';

/** Whether clothing or a phone case can't be had as it is chosen. */
export function isSoldOut({
  productTypeId,
  abstractProduct,
  chosenOptions,
}: Pick<OpenProduct, 'productTypeId' | 'abstractProduct' | 'chosenOptions'>) {
  const isApparel = isApparelTypeId(productTypeId);
  if (!abstractProduct || (!isApparel && !isPhoneCaseTypeId(productTypeId))) return false;
  // Phone cases and unchosen attributes add no condition.
  const choices = [Attributes.GarmentColor, Attributes.GarmentSize].flatMap((typeName) => {
    const option = isApparel && chosenOptions?.[typeName];
    return option ? [{ typeName, value: option.value }] : [];
  });
  // No matching variant means sold out; a variant without a status counts as available.
  return !filterProducts(abstractProduct.products, choices).some(
    ({ avalilabilityStatus }) => avalilabilityStatus?.status !== 'unavailable',
  );
}
