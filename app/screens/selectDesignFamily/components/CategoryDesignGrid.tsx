import { useNavigation } from '@react-navigation/native';
import { type ReactElement, type ReactNode, type Ref, useCallback, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { VirtualRowsHandle } from '../../../common/lists/VirtualRows';
import { useLetterScale } from '../../../common/useLetterScale';
import {
  designFamilyCardHeight,
  designFamilyCardStyles,
} from '../../../components/catalogue/designFamilyCardStyles';
import { DeliveryInfoLink } from '../../../components/DeliveryInfoLink';
import { getCountry } from '../../../localisation/locale';
import type { DesignFamily } from '../../../products/CatalogueDesign';
import { isDesignNameShownForProductType } from '../../../products/productTypePredicates';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { useSelector } from '../../../state/hooks';
import { countPriceLines } from '../countPriceLines';
import type { useCategoryDesigns } from '../useCategoryDesigns';
import type { useDesignPage } from '../useDesignPage';
import type { usePrices } from '../usePrices';
import { CategoryDesignCell } from './CategoryDesignCell';
import { CategoryDesignList } from './CategoryDesignList';

interface CategoryDesignGridProps {
  ref: Ref<VirtualRowsHandle>;
  categoryId: number;
  shown: ReturnType<typeof useCategoryDesigns>;
  pricing: ReturnType<typeof usePrices>;
  page: ReturnType<typeof useDesignPage>;
  header: ReactElement;
  /** Below the designs. */
  children?: ReactNode;
}

/** The designs of a category with their prices. */
export function CategoryDesignGrid({
  ref,
  categoryId,
  shown: { families, showsFoil, selectedFinishes },
  pricing: { prices, hasFailed: hasNoPrices },
  page: { goToViewFamily, reportSeen },
  header,
  children,
}: CategoryDesignGridProps) {
  const navigation = useNavigation();
  const { width } = useWindowDimensions();
  const letterScale = useLetterScale();
  const currency = useSelector(cartCurrencySelector);

  const isGermany = getCountry() === 'DE';
  const { side } = designFamilyCardStyles(width);
  const priceLines = useMemo(
    () => countPriceLines(prices, currency, side / letterScale, isGermany ? ' *' : ''),
    [prices, currency, side, letterScale, isGermany],
  );
  const showDesignName = isDesignNameShownForProductType(families[0]?.[0]?.productTypeId);
  const lines = { showDesignName, showSpotFinish: showsFoil, showColors: !showDesignName };
  const cardHeight = designFamilyCardHeight({ ...lines, priceLines }, side, letterScale);

  const renderItem = useCallback(
    (family: DesignFamily, index: number) => (
      <CategoryDesignCell
        key={family[0]!.designId}
        family={family}
        index={index}
        prices={prices}
        hasNoPrices={hasNoPrices}
        currency={currency}
        showSpotFinish={showsFoil}
        selectedFinishes={selectedFinishes}
        onPress={goToViewFamily}
      />
    ),
    [prices, hasNoPrices, currency, showsFoil, selectedFinishes, goToViewFamily],
  );

  return (
    <CategoryDesignList
      ref={ref}
      isFiltered
      categoryId={categoryId}
      data={families}
      rowHeight={cardHeight + ROW_GAP}
      renderItem={renderItem}
      onViewableItemsChanged={(first, last) => reportSeen(families, first, last)}
      ListHeaderComponent={header}
      ListFooterComponent={
        <View style={styles.footer}>
          {children}
          {isGermany ? <DeliveryInfoLink navigation={navigation} /> : null}
        </View>
      }
    />
  );
}

const ROW_GAP = 10;

const styles = StyleSheet.create({ footer: { paddingBottom: 200, alignItems: 'center' } });
