/*
 * Puts a draft into words: a caption and a name for its tile, and the time of its last change
 * where the words alone would not tell two drafts apart. tellApart compares what describeDraft
 * returns, so a change to the wording also changes which drafts count as twins.
 */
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
  // Only remote designs bring the name of their product; a local one starts without a caption.
  let caption = (isRemote && data.productTypeName) || '';
  let name = (isRemote ? data.title : design.title) || '';
  // A photo book shows its title as the caption and its page count as the name. A local one takes
  // the title from the first text on its first page.
  if (productTypeFromTypeId(productTypeId) === ProductType.Flipbook) {
    const pages = isRemote ? (data.populatedPagesCount ?? 0) : getInnerPages(design.pages).length;
    caption = isRemote ? name || caption : coverTitleOf(design);
    name = trCount('library.pages', pages, { pages });
  }
  if (!name) {
    const key = getProductTypeNameKey(productTypeId);
    name = key ? tr(key) : '';
  }
  // Without a caption the name moves to the first place and stands alone, so callers must expect
  // one or two texts.
  return caption ? [truncateText(caption, LONGEST_CAPTION), truncateText(name)] : [name];
}

/** "2/1, 14:05" */
function describeChange({ updatedAt }: DraftItem, withSeconds: boolean) {
  const date = new Date(updatedAt);
  const parts = [date.getHours(), date.getMinutes(), ...(withSeconds ? [date.getSeconds()] : [])];
  return `${getShortDate(date)}, ${parts.map((part) => String(part).padStart(2, '0')).join(':')}`;
}

/**
 * indexOf finds the first place of a text, so only repeats pass the filter: a, b, a gives a set
 * with just a.
 */
const findShared = (texts: readonly string[]) =>
  new Set(texts.filter((text, at) => texts.indexOf(text) !== at));

/**
 * When those designs of a list were changed that are called the same: to the second where two phones
 * changed them within a minute.
 */
export function tellApart(items: readonly DraftItem[]): Map<DraftItem, string> {
  const names = items.map((item) => describeDraft(item).join());
  const sharedNames = findShared(names);
  const twins = items.filter((_item, at) => sharedNames.has(names[at]!));
  // Times are compared among twins only. Changes at 10:00:05 and 10:00:09 both read 10:00, so
  // those two get seconds, while a twin changed at 09:30 does not.
  const sharedTimes = findShared(twins.map((item) => describeChange(item, false)));
  return new Map(
    twins.map((item) => [item, describeChange(item, sharedTimes.has(describeChange(item, false)))]),
  );
}
