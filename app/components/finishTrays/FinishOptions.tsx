/*
 * Draws the shared body of the foil and trim trays: a row of options, and below it either a notice
 * or the chosen finish with its price. Product and quantity come from the design in the store, and
 * the add-on prices and filters come from one combined request. The caller supplies the names and
 * draws each option, so this component knows nothing of swatches or of storing a choice. Until the
 * answer is there, a tray of the same minimum height holds the place.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { type FilterLists, getFilters } from '../../services/catalogue/filters';
import { sameId } from '../../services/catalogue/sameId';
import { getProductUpsellList } from '../../services/prices/upsellLists';
import { orderQuantitySelector } from '../../state/designOptionSelectors';
import { useSelector } from '../../state/hooks';
import type { TextKey } from '../../translations/en-XX';
import { AddonPrice } from '../product/AddonPrice';
import { RetryRow } from '../RetryRow';
import { usePriceAnswer } from '../usePriceAnswer';

/** Of the trays in which a card gets its finish. */
export const CARD_OPTIONS_HEIGHT = 120;

export type FinishId = number | string;

interface OptionNames {
  testID: string;
  accessibilityLabel: string;
}

interface FinishOptionsProps {
  /** Of the shop's list. */
  kind: 'spotFinishes' | 'trims';
  /** Begins the test ids. */
  testID: string;
  label: string;
  options: readonly FinishId[];
  selected: FinishId | null | undefined;
  /** Says why nothing can be chosen now. */
  notice?: TextKey;
  /**
   * Gives both the accessibility label of an option and the visible name of the chosen one.
   */
  nameOf: (id: FinishId) => string;
  /**
   * Called inside a map, so the element it returns needs a key of its own. It may also return
   * nothing, which leaves that option out.
   */
  drawOption: (id: FinishId, names: OptionNames, filters: FilterLists) => ReactNode;
}

/** The finishes that a card can have, and what the chosen one adds to its price. */
export function FinishOptions({
  kind,
  testID,
  label,
  options,
  selected,
  notice,
  nameOf,
  drawOption,
}: FinishOptionsProps) {
  const categoryId = useSelector(({ designStructure }) => designStructure.categoryId);
  const productId = useSelector(({ designStructure }) => designStructure.productId);
  const quantity = useSelector(orderQuantitySelector);
  // The kind is part of the key because the answer holds the add-ons of that kind alone; foils and
  // trims of one product must not share it. Quantity is not in the key, since the rows for all
  // returned quantities are kept and searched below.
  const { result, loading, retry } = usePriceAnswer(
    `${kind} ${categoryId} ${productId}`,
    async () => {
      // Both requests run side by side, and if either fails the whole answer fails, so options are
      // not drawn with prices but without filters.
      const [[product], filters] = await Promise.all([
        getProductUpsellList(categoryId ?? undefined, [Number(productId)]),
        getFilters(),
      ]);
      // An unknown product gives undefined, which ends in the retry row below. A known product
      // without add-ons of this kind gives an empty list, so its options still show, without a
      // price.
      return product && { addons: product[kind] ?? [], filters };
    },
  );

  if (!result) {
    return (
      <View style={[styles.tray, styles.missing]}>
        {!loading && <RetryRow onRetry={retry} testID={`${testID}.retry`} />}
      </View>
    );
  }

  // Ids go through sameId because they may be numbers or strings.
  const addon = result.addons.find(({ id }) => sameId(id, selected));
  // The quantity has to match a row exactly: with rows for 10 and 20, an order of 15 finds no
  // price.
  const price = addon?.prices.find(({ q }) => q === quantity);
  return (
    <View style={styles.tray}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        role="radiogroup"
        style={styles.list}
        contentContainerStyle={styles.row}
        {...namesOf(`${testID}.options`, label)}
      >
        {options.map((id) =>
          drawOption(
            id,
            { testID: `${testID}.option_${id}`, accessibilityLabel: nameOf(id) },
            result.filters,
          ),
        )}
      </ScrollView>
      {notice ? (
        <ThemeText small center color={colors.grey89} {...namesOf(`${testID}.disabled`)}>
          {tr(notice)}
        </ThemeText>
      ) : (
        <>
          <ThemeText small center {...namesOf(`${testID}.selected_${selected}`)}>
            {selected ? nameOf(selected) : ''}
          </ThemeText>
          <AddonPrice price={price} testID={`${testID}.price`} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tray: { minHeight: CARD_OPTIONS_HEIGHT, paddingBottom: 8, backgroundColor: colors.white },
  missing: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  list: { flexGrow: 0, marginVertical: 5 },
  row: { flexGrow: 1, justifyContent: 'center', gap: 4, paddingHorizontal: 10 },
});
