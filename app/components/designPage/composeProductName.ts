/*
 * Puts the chosen options of a product into one line of text. composeProductName works through the
 * kinds of product in a fixed order, and the first case that fits decides the wording; the frame
 * name is looked up in the price lists, since the design carries only its id. nameOfChosen feeds
 * it from the state of a design page and replaces the design's own frame id with the one chosen
 * there. Where there is nothing to say the result is an empty string, so callers can fall back
 * with ||.
 */
import { tr, withColon } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import type { SelectorOption } from '../../products/AbstractProduct';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { SpotFinishEnum, TrimIdEnum } from '../../products/finishes';
import {
  isApparelTypeId,
  isBookTypeId,
  isWallArtTypeId,
} from '../../products/productTypePredicates';
import type { PricesBundle } from '../../services/catalogue/cataloguePrices';
import { sameId } from '../../services/catalogue/sameId';
import type { TextKey } from '../../translations/en-XX';
import type { DesignPage } from './useDesignPage';

/**
 * Keyed by paperFormatId. A format listed here has a complete text of its own, so finish, pages
 * and frame are not added to it.
 */
const CALENDARS: Record<number, TextKey | undefined> = {
  7: 'txt_calendars_format_block_medium_portrait',
  9: 'txt_calendars_format_block_large_portrait',
  36: 'txt_calendars_format_block_large_double_landscape',
  8: 'txt_calendars_format_block_medium_landscape',
};

type Option = Pick<SelectorOption, 'name'> | null | undefined;

export interface NamedProduct {
  design?: CatalogueDesign | null;
  paperFormats?: readonly { paperFormatId: number; name?: string }[] | null;
  /** Knows the frames by name. */
  prices?: PricesBundle | null;
  activeSize?: Option;
  activeColor?: Option;
  activeFormat?: Option;
  activeOrientation?: Option;
  activeProductType?: Option;
  /** Leaves out the frame. */
  skipPosterBinding?: boolean;
  isStudioSelection?: boolean;
}

/**
 * Ids may be strings or numbers, so they are compared as numbers. Null, undefined and 0 count as
 * not chosen, just like the value passed as none.
 */
const isChosen = (id: unknown, none: number) => Boolean(id) && Number(id) !== none;

function finishOf({ spotFinishId, trimId }: CatalogueDesign) {
  // Foil comes before trim: a design that has both is named by its foil alone. With neither, the
  // result is false, which the caller filters out.
  if (isChosen(spotFinishId, SpotFinishEnum.UNDEFINED)) {
    return tr(`foil_option.${spotFinishId}.name` as TextKey);
  }
  return isChosen(trimId, TrimIdEnum.UNDEFINED) && tr(`trim_option.${trimId}.name` as TextKey);
}

function frameOf(
  { productId, posterBindingProductId }: CatalogueDesign,
  prices?: PricesBundle | null,
) {
  // Written as a negated comparison so that an absent id, which becomes NaN, also ends here and
  // not just 0.
  if (!(Number(posterBindingProductId) > 0)) return undefined;
  // Two steps: first the entry for the poster, then the frame within it. Either may be absent
  // while prices are still loading, and the name is then left out.
  const upsell = prices?.upsell.find((each) => sameId(each.productId, productId));
  const frame = upsell?.posterBindings?.find(({ id }) =>
    sameId(id, posterBindingProductId as number),
  );
  return (frame as { name?: string } | undefined)?.name;
}

/** What is chosen, in words: "Large Portrait - Gold foil". */
export function composeProductName({
  design,
  paperFormats,
  prices,
  activeSize,
  activeColor,
  activeFormat,
  activeOrientation,
  activeProductType,
  skipPosterBinding = false,
  isStudioSelection = false,
}: NamedProduct): string {
  // The order of the cases matters. Apparel returns before the format check, with an empty text
  // until both size and colour are known, and wall art gets a name only if format and orientation
  // are both active.
  if (isStudioSelection) return '';
  if (isApparelTypeId(design?.productTypeId)) {
    return activeSize && activeColor
      ? `${withColon(tr('editor.size'))} ${activeSize.name}, ${withColon(tr('card_editor.color'))} ${activeColor.name}`
      : '';
  }
  // For example, orientation "Portrait", format "50x70" and type "Canvas" give "Portrait - 50x70,
  // Canvas".
  if (activeFormat && activeOrientation) {
    const type = activeProductType ? `, ${activeProductType.name}` : '';
    return `${activeOrientation.name} - ${activeFormat.name}${type}`;
  }
  if (!design || !paperFormats || isWallArtTypeId(design.productTypeId)) return '';
  const calendar = CALENDARS[Number(design.paperFormatId)];
  if (calendar) return tr(calendar);

  const format = paperFormats.find(({ paperFormatId }) =>
    sameId(paperFormatId, design.paperFormatId),
  );
  const name = [format?.name, finishOf(design)].filter(Boolean).join(' - ');
  // An absent page count becomes NaN and is dropped just like 0, so a book without one is named by
  // format and finish alone.
  const pages = Number(design.totalPages);
  const pageCount =
    isBookTypeId(design.productTypeId) && pages
      ? trCount('library.pages', pages, { pages })
      : undefined;
  // Joined in two stages for the separators: format "A5", finish "Gold foil", "40 pages" and frame
  // "Oak" give "A5 - Gold foil, 40 pages - Oak". Parts that are empty, undefined or false vanish
  // together with their separator.
  return [
    [name, pageCount].filter(Boolean).join(', '),
    !skipPosterBinding && frameOf(design, prices),
  ]
    .filter(Boolean)
    .join(' - ');
}

/** The same of what is shown on the page of a design. */
export const nameOfChosen = (page: DesignPage, skipPosterBinding = false) =>
  composeProductName({
    design: {
      ...page.design,
      posterBindingProductId: page.frames.chosenOption?.id,
    } as CatalogueDesign,
    paperFormats: page.lists.paperFormats,
    prices: page.prices,
    activeSize: page.activeSize,
    activeColor: page.activeColor,
    activeFormat: page.activeFormat,
    activeOrientation: page.activeOrientation,
    activeProductType: page.activeProduct,
    skipPosterBinding,
    isStudioSelection: page.isStudio,
  });
