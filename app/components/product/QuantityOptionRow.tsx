/*
 * Draws one option that can be tapped, with an icon for its state at the left. A text label gets
 * two prices beside it, that of the whole quantity and below it that of one item, while any other
 * label takes up the rest of the row and the price props go unused. The row keeps no state:
 * checked comes from the owner, and a tap only calls onPress.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../../common/icons/MaterialCommunityIcon';
import { namesOf } from '../../common/namesOf';
import { Price } from '../../common/price/Price';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';

export interface QuantityOptionRowProps {
  /**
   * Decides both the icon and the role that is announced to screen readers; it doesn't change how
   * a tap works.
   */
  type?: 'radiobox' | 'checkbox';
  /** A text stands beside the prices, anything else in their place. */
  label?: ReactNode;
  checked?: boolean;
  onPress?: () => void;
  priceInitial?: number;
  priceDiscounted?: number;
  pricePerCard?: number;
  pricePerCardDiscounted?: number;
  currency?: string | null;
  showPriceStar?: boolean;
  itemName?: string;
  /**
   * Applies to a text label only; a label of another kind brings its own style.
   */
  textStyle?: StyleProp<TextStyle>;
  /**
   * Goes to the state icon, for a radiobox as well as a checkbox.
   */
  checkboxStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/**
 * The first name of a pair is for the checked state, the second for the blank one: a checked
 * radiobox takes index 0, 'radiobox-marked'. The lookup asserts that a pair exists, so a new type
 * needs an entry here.
 */
const ICONS: Record<
  string,
  [checked: MaterialCommunityIconName, blank: MaterialCommunityIconName]
> = {
  radiobox: ['radiobox-marked', 'radiobox-blank'],
  checkbox: ['checkbox-marked-outline', 'checkbox-blank-outline'],
};

export function QuantityOptionRow({
  type = 'radiobox',
  label = '',
  checked = false,
  onPress,
  priceInitial = 0,
  priceDiscounted,
  pricePerCard = 0,
  pricePerCardDiscounted,
  currency,
  showPriceStar,
  itemName,
  textStyle,
  checkboxStyle,
  testID,
}: QuantityOptionRowProps) {
  // The press handler is wrapped so that the owner's callback doesn't receive the touch event. The
  // testID also names the price inside: 'quantity.50' gives 'quantity.50.price', and without a
  // testID the price gets none.
  return (
    <TouchableOpacity
      role={type === 'radiobox' ? 'radio' : 'checkbox'}
      aria-checked={checked}
      onPress={() => onPress?.()}
      {...namesOf(testID)}
      style={[styles.row, checked && styles.checked]}
    >
      <MaterialCommunityIcon
        name={ICONS[type]![checked ? 0 : 1]}
        size={24}
        color={checked ? colors.primaryBlue : colors.grey82}
        style={checkboxStyle}
      />
      {typeof label === 'string' ? (
        <>
          <ThemeText small bold style={[styles.label, textStyle]}>
            {label}
          </ThemeText>
          <View style={styles.prices}>
            <Price
              price={priceInitial}
              discountPrice={priceDiscounted}
              currency={currency}
              showStar={showPriceStar}
              hidePrefix
              size="small"
              testID={testID && `${testID}.price`}
            />
            <View style={styles.each}>
              <Price
                price={pricePerCard}
                discountPrice={pricePerCardDiscounted}
                currency={currency}
                hidePrefix
                hideBoldingForDisscountPrice
                styleSinglePrice={styles.regular}
              />
              <ThemeText tiny color={colors.fontPrimaryLight3}>{` / ${itemName}`}</ThemeText>
            </View>
          </View>
        </>
      ) : (
        label
      )}
    </TouchableOpacity>
  );
}

/**
 * The row has a transparent border from the start, so checking it only changes colours and doesn't
 * shift its content by the border's width.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    marginBottom: 10,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: 4,
    backgroundColor: colors.grayf7,
  },
  checked: { borderColor: colors.primaryBlue, backgroundColor: colors.lightBlue2 },
  label: { flex: 1, marginLeft: 12 },
  prices: { flexShrink: 1, alignItems: 'flex-end' },
  each: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    alignItems: 'baseline',
  },
  regular: { fontFamily: 'VeltraSans-Regular' },
});
