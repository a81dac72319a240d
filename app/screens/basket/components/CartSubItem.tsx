/*
 * Draws one row below a basket item for a part bought with it, with a picture for frames, a name
 * and a price per piece. Whether the row reacts to a tap is worked out once from the caller's flag
 * and the part's own options, and that answer drives the press, the accessibility grouping and the
 * menu icon alike. The row keeps no state and hands the tapped part back to its parent.
 */
import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { Price } from '../../../common/price/Price';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { EnvelopeEnum } from '../../../products/finishes';
import { ENVELOPE } from '../../../products/productTypeIds';
import { isFrameTypeId } from '../../../products/productTypePredicates';
import type { CartItem } from '../../../state/cart';

interface CartSubItemProps {
  /**
   * The part itself, not the item it belongs to; this same object is what onPress receives.
   */
  item: CartItem;
  currency: string;
  showStar: boolean;
  /** Nothing can be chosen about it now. */
  isFixed: boolean;
  onPress: (item: CartItem) => void;
  testID: string;
}

/** What was bought for an item: its envelope, paper or frame. */
export function CartSubItem({
  item,
  currency,
  showStar,
  isFixed,
  onPress,
  testID,
}: CartSubItemProps) {
  // The price covers the whole quantity, so it is divided before display: a price of 10 with an
  // initial price of 12 for 10 pieces shows 1 and 1.2 for each.
  const { productTypeId, optionValue, name, price, quantity, previewUrl } = item;
  const isEnvelope = productTypeId === ENVELOPE;
  // Both conditions must hold: a part with options is still inert while the caller has it fixed,
  // and a part without options is inert in any case.
  const canChange = !isFixed && Boolean(item.hasOptions);
  // An envelope row can stand for having no envelope. It then shows its name alone, neither a
  // price nor the note that it is included.
  const isNothing = isEnvelope && optionValue === EnvelopeEnum.NONE;
  // A row that cannot change is not grouped as one accessible button, so a screen reader can still
  // reach its texts. A missing price and a price of 0 both end in the included note. Other priced
  // parts get a plus sign before the amount, envelopes do not.
  return (
    <TouchableOpacity
      role="button"
      disabled={!canChange}
      accessible={canChange}
      onPress={() => onPress(item)}
      testID={testID}
      style={styles.row}
    >
      {isFrameTypeId(productTypeId) && previewUrl ? (
        <PreloadableImage
          source={{ uri: previewUrl }}
          resizeMode="contain"
          style={styles.picture}
        />
      ) : null}
      <View style={styles.texts}>
        <ThemeText small bold testID={`${testID}.title`}>
          {name}
        </ThemeText>
        {isNothing ? null : price?.price ? (
          <View style={styles.price}>
            {isEnvelope ? null : (
              <ThemeText small bold>
                +{' '}
              </ThemeText>
            )}
            <Price
              size="small"
              hidePrefix
              hideLeftMarginForReducedPrice={false}
              price={price.priceInitial / quantity}
              discountPrice={price.price / quantity}
              showStar={showStar}
              currency={currency}
              testID={`${testID}.price`}
            />
            <ThemeText small color={colors.fontPrimaryLight3}>
              {' '}
              /{tr('price.item')}
            </ThemeText>
          </View>
        ) : (
          <ThemeText small color={colors.fontPrimaryLight3} testID={`${testID}.price_full`}>
            {tr('common.included')}
          </ThemeText>
        )}
      </View>
      {canChange ? (
        <View style={styles.more}>
          <MaterialIcon name="more-vert" size={24} color={colors.fontPrimaryLight3} />
        </View>
      ) : null}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingVertical: 6,
    borderTopWidth: 1,
    borderColor: colors.greyed,
  },
  picture: { width: 44, height: 44 },
  texts: { flex: 1 },
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  more: { width: 44, alignItems: 'center' },
});
