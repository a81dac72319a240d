/*
 * Lays out the text about a product: name, subtitle, description, last order date and a bulleted
 * list cut from the details string. The details may hold a placeholder for the price of one more
 * page. Such a line is left out until that price is known; then it is filled in while rendering,
 * with the former price struck through if there is a reduction. Both steps look for the same
 * token, so they have to agree on it.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { keepSizes } from '../../../common/keepSizes';
import { describeDiscount } from '../../../common/price/describeDiscount';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { LastOrderDateBlock } from '../../../components/product/LastOrderDateBlock';

interface BulletStyle {
  textStyle?: StyleProp<TextStyle>;
  hideBullet?: boolean;
  /** In place of the bullet. */
  icon?: ReactNode;
}

const BulletListItem = ({
  children,
  textStyle,
  hideBullet = true,
  icon,
}: BulletStyle & { children: ReactNode }) => (
  <View style={styles.row}>
    {!hideBullet &&
      (icon ?? (
        <ThemeText small aria-hidden>
          •
        </ThemeText>
      ))}
    <ThemeText small color={colors.fontPrimaryLight3} style={[styles.text, textStyle]}>
      {children}
    </ThemeText>
  </View>
);

/**
 * The list hands hideBullet on explicitly, so its default of false overrules the item's default of
 * true and bullets show unless the caller hides them. Keys are indexes because the lines carry no
 * identity and two may be equal.
 */
const BulletList = ({
  items = [],
  hideBullet = false,
  ...style
}: BulletStyle & { items?: readonly ReactNode[] }) => (
  <View style={styles.list}>
    {items.map((item, index) => (
      <BulletListItem key={index} hideBullet={hideBullet} {...style}>
        {item}
      </BulletListItem>
    ))}
  </View>
);

/**
 * Matched literally, braces included, so the token in the details text has to be spelt exactly
 * like this.
 */
const PAGE_PRICE = '{price_per_additional_page}';

export interface ProductInfoBlockProps {
  productId?: number;
  categoryId?: number;
  name: string;
  subtitle?: string;
  description: string;
  /** Lines between "<br>"; one may have a place for the price of a page. */
  details: string;
  currency: string;
  /** Of one more page. Before it is known, the line that tells it waits. */
  price?: number;
  /**
   * Formatted only when describeDiscount reports a reduction; the non-null assertion in fillIn
   * rests on that.
   */
  priceInitial?: number;
  testID?: string;
}

/** What there is to know about a product. */
export const ProductInfoBlock = memo(
  ({
    productId,
    categoryId,
    name,
    subtitle,
    description,
    details,
    currency,
    price,
    priceInitial,
    testID,
  }: ProductInfoBlockProps) => {
    // Returns a node instead of a string, because the struck price needs its own text style within
    // the line. "Extra page: {price_per_additional_page} each" is cut into "Extra page: " and "
    // each", and the prices go between them.
    function fillIn(line: string): ReactNode {
      if (!line.includes(PAGE_PRICE) || price === undefined) return keepSizes(line);
      const [before, after] = line.split(PAGE_PRICE);
      const { isReduced } = describeDiscount(price, priceInitial);
      return (
        <>
          {before}
          {isReduced && (
            <ThemeText small crossed testID={testID}>
              {formatCurrency(priceInitial!, currency)}
            </ThemeText>
          )}
          {(isReduced ? ' ' : '') + formatCurrency(price, currency)}
          {after}
        </>
      );
    }
    // The pattern accepts "<br>", "<br/>" and "<br />". Blank pieces are dropped, so "A<br><br
    // />B" gives two bullets, not three. The price is compared with undefined, so a price of 0
    // counts as known and keeps its line.
    const lines = details
      .split(/<br\s*\/?>/)
      .filter((line) => line.trim() && (price !== undefined || !line.includes(PAGE_PRICE)));

    // Empty texts and missing ids yield null here, so that no bare string or 0 becomes a direct
    // child of the View, where React Native doesn't accept text.
    return (
      <View style={styles.block}>
        <ThemeText h5 bold role="heading" aria-level={1}>
          {name}
        </ThemeText>
        {subtitle ? (
          <ThemeText small color={colors.fontPrimaryLight3}>
            {subtitle}
          </ThemeText>
        ) : null}
        {description ? <ThemeText style={styles.description}>{description}</ThemeText> : null}
        {productId && categoryId ? (
          <LastOrderDateBlock productId={productId} categoryId={categoryId} isMarginDisabled />
        ) : null}
        <BulletList items={lines.map(fillIn)} />
      </View>
    );
  },
);

const styles = StyleSheet.create({
  block: { paddingHorizontal: 20, paddingTop: 28, gap: 12 },
  description: { lineHeight: 22 },
  list: { gap: 6 },
  row: { flexDirection: 'row', gap: 8 },
  text: { flex: 1, lineHeight: 20 },
});
