import { truncateText } from '../../../common/text/truncateText';
import { getInnerPages } from '../../../design/structure/issues/getDesignIssues';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { getShortDate } from '../../../localisation/formatLocalizedDate';
import { tr } from '../../../localisation/tr';
import { trCount } from '../../../localisation/trCount';
import { ProductType } from '../../../products/ProductType';
import { productTypeFromTypeId } from '../../../products/productTypePredicates';
import { type DraftItem, DraftItemType } from '../../../state/draftItems';
import { getProductTypeNameKey } from './getProductTypeNameKey';

const LONGEST_CAPTION = 40;

const coverTitleOf = ({ pages }: Partial<DesignStructure>) =>
  pages?.[0]?.frameTextMap?.[0]?.content ?? '';

/** The words under a design: what it is, in small capitals, and its name where it has one. */
export function describeDraft({ type, data, productTypeId }: DraftItem): [string, string?] {
  const isRemote = type === DraftItemType.REMOTE;
  const design = isRemote ? {} : data.designStructure;
  let caption = (isRemote && data.productTypeName) || '';
  let name = (isRemote ? data.title : design.title) || '';
  if (productTypeFromTypeId(productTypeId) === ProductType.Flipbook) {
    const pages = isRemote ? (data.populatedPagesCount ?? 0) : getInnerPages(design.pages).length;
    caption = isRemote ? name || caption : coverTitleOf(design);
    name = trCount('library.pages', pages, { pages });
  }
  if (!name) {
    const key = getProductTypeNameKey(productTypeId);
    name = key ? tr(key) : '';
  }
  return caption ? [truncateText(caption, LONGEST_CAPTION), truncateText(name)] : [name];
}

/** The names that several designs of a list have: these are told apart by when they were changed. */
export function findSharedNames(items: readonly DraftItem[]) {
  const names = items.map((item) => describeDraft(item).join());
  return new Set(names.filter((name, at) => names.indexOf(name) !== at));
}

/** "2/1, 14:05" */
export function describeChange({ updatedAt }: DraftItem) {
  const date = new Date(updatedAt);
  const time = [date.getHours(), date.getMinutes()].map((part) => String(part).padStart(2, '0'));
  return `${getShortDate(date)}, ${time.join(':')}`;
}
