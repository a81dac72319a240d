/*
 * Draws one selectable option of a product, together with what it costs when chosen. The option
 * supplies the name, colours and pictures, while the product entry supplies the price, the stock
 * status and whether the option is selected. From these the component first settles its layout and
 * whether it can be pressed, then builds the price and the press props once and hands them to
 * either a wide row or a compact tile. Pressing reports the whole option back through the
 * callback; the only state held here is whether the row's information sheet is open.
 */
import { useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { ICONS } from '../../common/images/ICONS';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { AbstractProductItem, SelectorOption } from '../../products/AbstractProduct';
import { Attributes } from '../../products/Attributes';
import type { PriceRow } from '../../products/PriceList';
import { isPhoneCaseTypeId, isWallpaperTypeId } from '../../products/productTypePredicates';
import { TwoHalfCircles } from '../catalogue/TwoHalfCircles';
import { FormatOptionPrice } from './FormatOptionPrice';
import { OptionInstructionsModal } from './OptionInstructionsModal';

/** A variant as an option leads to it. */
export interface OptionEntry extends AbstractProductItem {
  /**
   * Drives both the highlight and the checked state that assistive technology hears; the component
   * never changes it itself.
   */
  isSelected: boolean;
  /**
   * May be missing, in which case the price line stays blank but keeps its place.
   */
  prices?: PriceRow;
}

export interface FormatOptionItemProps {
  item: SelectorOption;
  product: OptionEntry;
  /**
   * Gets the same object that came in as the item, so the caller can compare by identity.
   */
  onSelect: (item: SelectorOption) => void;
  isPriceHidden?: boolean;
  /** A row as wide as the list. */
  isHorizontal?: boolean;
  attribute: string;
  /** In stock in some variant. */
  isAvailable?: boolean;
}

/**
 * Only the exact status 'unavailable' counts; a variant without any status is treated as in stock.
 */
export const isOutOfStock = ({ avalilabilityStatus }: AbstractProductItem) =>
  avalilabilityStatus?.status === 'unavailable';

/**
 * A remote address wins over a bundled icon. The cast hides that a local name may be missing from
 * ICONS, so the result can be undefined and callers must handle that.
 */
const pictureOf = ({ iconUrl, localIconUrl }: SelectorOption): ImageSourcePropType | undefined =>
  iconUrl ? { uri: iconUrl } : (ICONS[localIconUrl as keyof typeof ICONS] as number | undefined);

/** One option with its price, as a tile or as a row. */
export function FormatOptionItem({
  item,
  product,
  onSelect,
  isPriceHidden = false,
  isHorizontal = false,
  attribute,
  isAvailable = true,
}: FormatOptionItemProps) {
  const [isInfoOpen, setIsInfoOpen] = useState(false);
  const { name, description, hexColor, hexColor2, iconUrl } = item;
  const { productTypeId, isSelected } = product;
  // Phone case substrates are told apart by product type and attribute together, since either
  // alone would also match other choices.
  const isSubstrate =
    isPhoneCaseTypeId(productTypeId) && attribute === Attributes.PhonecaseSubstrate;
  const picture = isSubstrate ? undefined : pictureOf(item);
  // A substrate is a row even without isHorizontal, and any other option needs a picture for it.
  // So a horizontal option that has only a hex colour still becomes a tile.
  const isRow = isSubstrate || (isHorizontal && !!picture);
  const isGone = isSubstrate && isOutOfStock(product);
  // Substrates are blocked by their own stock status; isAvailable counts only for tiles without a
  // picture. With isAvailable false, a colour disc is disabled, while a tile with an icon can
  // still be pressed.
  const isDisabled = isGone || (!isRow && !picture && !isAvailable);

  const { prices } = product;
  const isPriceBySquare = !isSubstrate && isWallpaperTypeId(productTypeId);
  // Null leaves the line out altogether, unlike an unknown price, which still takes up a line.
  const price = isPriceHidden ? null : (
    <FormatOptionPrice
      // A square metre of each, however many are ordered.
      qtyPrice={isPriceBySquare && prices ? { pi: prices.ipi, p: prices.ip } : prices}
      isPriceBySquare={isPriceBySquare}
      isPriceDisplayedInColumn={!isPriceBySquare}
    />
  );
  // Shared by both layouts, so that role, checked state and blocking can't drift apart between
  // them.
  const press = {
    ...namesOf('format.tray.', name),
    role: 'radio',
    'aria-checked': isSelected,
    disabled: isDisabled,
    onPress: () => onSelect(item),
  } as const;

  // The information button sits beside the choice and not inside it, so pressing it opens the
  // sheet without selecting the option.
  if (isRow) {
    return (
      <View style={[styles.row, isSelected && styles.selected]}>
        <TouchableOpacity {...press} style={styles.rowChoice}>
          {picture ? (
            <Image source={picture} style={styles.rowPicture} resizeMode="contain" />
          ) : null}
          <View style={styles.rowTexts}>
            <ThemeText small bold={!isSubstrate} numberOfLines={isSubstrate ? 1 : undefined}>
              {name}
            </ThemeText>
            {isGone ? <ThemeText tiny>{tr('out_of_stock')}</ThemeText> : price}
          </View>
        </TouchableOpacity>
        {description ? (
          <>
            <TouchableOpacity onPress={() => setIsInfoOpen(true)} style={styles.info}>
              <MaterialIcon name="info-outline" size={25} color={colors.fontPrimaryLight2} />
              <ThemeText tiny center>
                {tr('common_more_info')}
              </ThemeText>
            </TouchableOpacity>
            <OptionInstructionsModal
              item={item}
              product={product}
              isVisible={isInfoOpen}
              onClose={() => setIsInfoOpen(false)}
            />
          </>
        ) : null}
      </View>
    );
  }
  // A picture hides the colours. Without one, two colours give a split circle, one gives a plain
  // disc, and a lone hexColor2 draws nothing.
  return (
    <TouchableOpacity
      {...press}
      style={[styles.tile, isSelected && styles.selected, isDisabled && styles.disabled]}
    >
      {picture ? (
        <Image
          source={picture}
          style={iconUrl ? styles.remotePicture : styles.picture}
          resizeMode="contain"
        />
      ) : null}
      {!picture && hexColor && hexColor2 ? (
        <TwoHalfCircles color={hexColor} color2={hexColor2} size={30} />
      ) : null}
      {!picture && hexColor && !hexColor2 ? (
        <View style={[styles.disc, { backgroundColor: hexColor }]} />
      ) : null}
      <ThemeText tiny center>
        {name}
      </ThemeText>
      {price}
      {isDisabled && <View style={styles.strike} />}
    </TouchableOpacity>
  );
}

const border = { borderWidth: 1, borderColor: colors.grayD6, borderRadius: 4 };

/**
 * The strike is wider than the tile and tilted, so the tile's hidden overflow is what trims its
 * ends.
 */
const styles = StyleSheet.create({
  row: { ...border, flexDirection: 'row', alignItems: 'center' },
  rowChoice: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 10 },
  rowPicture: { width: 80, height: 80 },
  rowTexts: { flex: 1, gap: 4 },
  info: { minWidth: 44, minHeight: 44, maxWidth: 96, alignItems: 'center', padding: 8 },
  tile: {
    ...border,
    minWidth: 120,
    minHeight: 60,
    padding: 6,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  selected: { borderColor: colors.selectedBorder, backgroundColor: colors.lightBlue2 },
  disabled: { opacity: 0.4 },
  picture: { width: 110, height: 50 },
  remotePicture: { width: 110, height: 30 },
  disc: { width: 32, height: 32, borderRadius: 16, borderWidth: 1, borderColor: colors.gray20 },
  strike: {
    position: 'absolute',
    top: '50%',
    width: '120%',
    height: 1,
    backgroundColor: colors.grey82,
    transform: [{ rotate: '-25deg' }],
  },
});
