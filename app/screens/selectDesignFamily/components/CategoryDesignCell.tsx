/*
 * Draws one family of designs as a card in the category grid and works out what the card has to
 * say: the lowest price in the family, and the foil and trim to show. The first design of the
 * family supplies the defaults, and the customer's selected filters may replace its finishes. The
 * same resolved finishes go to the card, to its test id and to the press handler, so the page that
 * opens can match the card that was tapped.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { namesOf } from '../../../common/namesOf';
import { DesignFamilyCard } from '../../../components/catalogue/DesignFamilyCard';
import { getCountry } from '../../../localisation/locale';
import type { CatalogueDesign, DesignFamily } from '../../../products/CatalogueDesign';
import { SpotFinishEnum, TrimIdEnum } from '../../../products/finishes';
import {
  isDesignNameShownForProductType,
  isPricePrefixHiddenForProductType,
} from '../../../products/productTypePredicates';
import { getEndPrice, type PricesBundle } from '../../../services/catalogue/cataloguePrices';
import type { FilterEntry } from '../../../services/catalogue/filters';
import { LONGEST_PRICES } from '../countPriceLines';

export type Finish = number | string | null | undefined;

export const priceOfDesign = (
  prices: PricesBundle | null,
  { productId, spotFinishId, trimId, posterBindingProductId }: CatalogueDesign,
) =>
  getEndPrice(prices, productId, {
    spotFinishId,
    trimId,
    bindingProductId: posterBindingProductId as Finish,
  });

/**
 * Designs without a price are skipped, and the result is null if none has one. With `p` of 5, no
 * price, then 3, the running result is 5, 5, 3; on a tie the earlier design's price stays.
 */
const cheapest = (prices: PricesBundle | null, family: DesignFamily) =>
  family
    .map((design) => priceOfDesign(prices, design))
    .reduce((least, price) => (price && (!least || price.p < least.p) ? price : least), null);

/** The finish that the customer filters by, where the design has it. */
export function chosenFinish(own: Finish, selected: readonly FilterEntry[], tags: number[] = []) {
  // The design's own finish wins if it is among the selected ones, even when another selected tag
  // fits too.
  if (selected.some(({ value }) => String(value) === String(own))) return own;
  // With own 0, a selected entry of tag 7 and value '3', and tags [7], the result is '3'. Without
  // tag 7 on the design it stays 0.
  return selected.find(({ tag }) => tags.includes(tag))?.value ?? own;
}

/**
 * Null and undefined count as not chosen; Number lets '3' and 3 be treated alike.
 */
const isChosen = (id: Finish, none: number) => Number(id ?? none) !== none;

/**
 * Index 3 with a foil and no trim gives card_foil_3.
 */
export function buildDesignCardTestId(index: number, trimId: Finish, spotFinishId: Finish) {
  const foil = isChosen(spotFinishId, SpotFinishEnum.UNDEFINED) ? 'foil_' : '';
  const trim = isChosen(trimId, TrimIdEnum.UNDEFINED) ? 'trim_' : '';
  return `card_${foil}${trim}${index}`;
}

type OnFamily = (family: DesignFamily, index: number, foil: Finish, trim: Finish) => void;

interface CategoryDesignCellProps {
  family: DesignFamily;
  index: number;
  prices: PricesBundle | null;
  /** Nobody knows them just now. */
  hasNoPrices: boolean;
  currency: string;
  showSpotFinish: boolean;
  selectedFinishes: { foils: FilterEntry[]; trims: FilterEntry[] };
  onPress: OnFamily;
}

/**
 * memo compares props by identity, so callers must keep selectedFinishes and onPress stable or
 * every card renders again.
 */
export const CategoryDesignCell = memo(
  ({
    family,
    index,
    prices,
    hasNoPrices,
    currency,
    showSpotFinish,
    selectedFinishes: { foils, trims },
    onPress,
  }: CategoryDesignCellProps) => {
    // A family must hold at least one design; an empty one would throw on the next line.
    const design = family[0]!;
    const { productTypeId, tags } = design;
    const spotFinishId = chosenFinish(design.spotFinishId, foils, tags);
    const trimId = chosenFinish(design.trimId, trims, tags);
    const price = cheapest(prices, family);
    const showDesignName = isDesignNameShownForProductType(productTypeId);
    return (
      <View style={styles.cell} {...namesOf(buildDesignCardTestId(index, trimId, spotFinishId))}>
        <DesignFamilyCard
          index={index}
          designs={family}
          currency={currency}
          price={price}
          showPrices={!!price || !(prices || hasNoPrices)}
          maxCharactersForPriceBeforeSplit={LONGEST_PRICES}
          showColors={!showDesignName}
          showDesignName={showDesignName}
          showSpotFinish={showSpotFinish}
          spotFinishId={spotFinishId}
          trimId={trimId}
          showPriceStart={getCountry() === 'DE'}
          hidePrefix={isPricePrefixHiddenForProductType(productTypeId)}
          testID={`id.${index}`}
          onPress={() => onPress(family, index, spotFinishId, trimId)}
        />
      </View>
    );
  },
);

const styles = StyleSheet.create({ cell: { marginLeft: 10, marginBottom: 10 } });
