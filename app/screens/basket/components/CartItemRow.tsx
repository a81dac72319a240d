/*
 * Draws one item of the basket as a card: picture, name, description, quantity and price, and
 * below them its parts, such as an envelope, a paper or a frame. Taps and the waiting state come
 * and go through props, so the card changes nothing in the cart itself. An item without an order
 * id is treated as temporary and is shown pale, with its controls disabled. One piece asks the
 * shop on its own: the link about hanging, which depends on the item and its frame together.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { useHalf } from '../../../common/inputs/useHalf';
import { keepSizes } from '../../../common/keepSizes';
import { Spinner } from '../../../common/loading/Spinner';
import { Price } from '../../../common/price/Price';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useIsSmallPhone } from '../../../common/useIsSmallPhone';
import { wholeWords } from '../../../common/wholeWords';
import { CartItemPreview } from '../../../components/basket/CartItemPreview';
import { ReadyToHangLink } from '../../../components/designPage/ReadyToHangLink';
import { getQuantityButtonLabel } from '../../../components/product/getQuantityButtonLabel';
import { PickerButton } from '../../../components/product/PickerButton';
import { ReadyToHangModal } from '../../../components/product/ReadyToHangModal';
import { useShopAnswer } from '../../../components/useShopAnswer';
import { getCountry } from '../../../localisation/locale';
import { tr } from '../../../localisation/tr';
import { ENVELOPE } from '../../../products/productTypeIds';
import { isFrameTypeId, isMembershipTypeId } from '../../../products/productTypePredicates';
import { readyToHangRequest } from '../../../services/studio/studioRequests';
import { isTrimWithSpotEnabledSelector } from '../../../state/abTests';
import type { CartItem } from '../../../state/cart';
import type { DraftRecord } from '../../../state/draft';
import { useSelector } from '../../../state/hooks';
import {
  formatItemDescription,
  getItemFinishName,
  isPaperWithFoil,
  listSubItems,
  sumOfItem,
} from '../describeItem';
import { AddFrameLink } from './AddFrameLink';
import { CartSubItem } from './CartSubItem';

/**
 * The callbacks for the item itself take no argument, as the owner knows which item it is. The one
 * for a part passes that part along, since a card can have several.
 */
interface CartItemRowProps {
  item: CartItem;
  draft?: DraftRecord;
  currency: string;
  /** The design, or the prices, are on their way. */
  isOpening?: 'preview' | 'quantity' | null;
  onPressPreview: () => void;
  onPressQuantity: () => void;
  onPressItem: () => void;
  onPressSubItem: (subItem: CartItem) => void;
  /**
   * The notes come as finished nodes, so the card needs to know nothing of the limits they speak
   * about. One stands below the texts, the other beside the quantity.
   */
  itemNote?: ReactNode;
  quantityNote?: ReactNode;
  testID: string;
}

function ReadyToHang({ item }: { item: CartItem }) {
  const [isVisible, setIsVisible] = useState(false);
  // The frame is a child item, and its product uid is missing when there is no frame or when the
  // frame has none yet.
  const frameUid = item.childItems?.find(({ productTypeId }) =>
    isFrameTypeId(productTypeId),
  )?.productUid;
  // The key joins both uids, so 'poster1' with 'frame2' asks under 'poster1/frame2', and another
  // frame makes another question. If either uid is missing the key is null, and there is no pair
  // to ask about. The exclamation marks in the request rest on that same check.
  const { result } = useShopAnswer(
    item.productUid && frameUid ? `${item.productUid}/${frameUid}` : null,
    () => readyToHangRequest(true, item.productUid!, frameUid!),
  );
  // Nothing is drawn until the shop has answered that this pair can be mounted, so a slow or
  // failed answer just leaves the link out.
  if (!result?.mountable) return null;
  return (
    <>
      <ReadyToHangLink onPress={() => setIsVisible(true)} />
      <ReadyToHangModal isVisible={isVisible} dismissAction={() => setIsVisible(false)} />
    </>
  );
}

export function CartItemRow({
  item,
  draft,
  currency,
  isOpening,
  onPressPreview,
  onPressQuantity,
  onPressItem,
  onPressSubItem,
  itemNote,
  quantityNote,
  testID,
}: CartItemRowProps) {
  const isTrimWithSpotEnabled = useSelector(isTrimWithSpotEnabledSelector);
  const { name, orderItemId, quantity, inStock } = item;
  // A membership is listed like a product but has no design to open and no quantity to choose. An
  // empty view takes the place of the quantity button, so that the price stays on the right.
  const isMembership = isMembershipTypeId(item.productTypeId);
  // Without an order id the item can't be named to the shop yet, so the picture, the options, the
  // quantity and the parts are all disabled.
  const isTemporary = !orderItemId;
  // In Germany a star follows the price. It is worked out once here and handed to the parts as
  // well, so all amounts of a card look alike.
  const showStar = getCountry() === 'DE';
  // The finish is found separately and worked into the description, and its name can depend on the
  // running test read above.
  const finishName = getItemFinishName(item, Boolean(isTrimWithSpotEnabled));
  const description = keepSizes(formatItemDescription(item.description, finishName));
  // The picture's box is 1.3 times as high as it is wide: 114.4 for a width of 88 on small phones,
  // 135.2 for 104 on others.
  const size = useIsSmallPhone() ? 88 : 104;
  // Also when the picture turns out to be lower: what is below it stays in its place.
  const height = 1.3 * size;
  const halfOfRow = useHalf();
  // Both amounts come from sumOfItem and not from the item's own fields, and they are passed to
  // Price as the initial and the discounted one.
  const { price, priceInitial } = sumOfItem(item);

  // Out of stock is shown only when inStock is exactly false, so an item for which the shop said
  // nothing gets no warning. While the item is changing, a spinner replaces the price, because the
  // old amount no longer fits. A frame without a product id is skipped among the parts. The others
  // use their order id as key, or their product type as long as they have none, and a part is
  // fixed if the item is temporary or the paper comes with foil.
  return (
    <View testID={testID} style={[styles.card, isTemporary && styles.temporary]}>
      <View style={styles.head}>
        <TouchableOpacity
          role="button"
          accessibilityLabel={`${tr('common.view')}: ${name}`}
          disabled={isMembership || isTemporary || isOpening === 'preview'}
          onPress={onPressPreview}
          testID={`${testID}.thumbnail`}
          style={[styles.thumbnail, { width: size, minHeight: height }]}
        >
          <CartItemPreview
            item={item}
            draft={draft}
            width={size}
            height={height}
            isZoomIconHidden={isMembership || isTemporary}
          />
          {isOpening === 'preview' ? <Spinner color="gray" style={styles.veil} /> : null}
        </TouchableOpacity>
        <View style={[styles.side, halfOfRow, wholeWords]}>
          <TouchableOpacity
            role="button"
            disabled={isTemporary}
            onPress={onPressItem}
            testID={`${testID}.options`}
            style={styles.about}
          >
            <View style={styles.texts}>
              <ThemeText base bold testID={`${testID}.title`}>
                {name}
              </ThemeText>
              {description ? (
                <ThemeText
                  small
                  color={colors.fontPrimaryLight3}
                  style={styles.description}
                  testID={`${testID}.description`}
                >
                  {description}
                </ThemeText>
              ) : null}
              {inStock === false ? (
                <ThemeText small danger>
                  {tr('out_of_stock')}
                </ThemeText>
              ) : null}
            </View>
            <View style={styles.more}>
              {isTemporary ? (
                <Spinner color="gray" />
              ) : (
                <MaterialIcon name="more-vert" size={24} color={colors.fontPrimaryLight3} />
              )}
            </View>
          </TouchableOpacity>
          {itemNote}
          <View style={styles.amounts}>
            {isMembership ? (
              <View />
            ) : (
              <PickerButton
                title={getQuantityButtonLabel(quantity)}
                disabled={isTemporary}
                isLoading={isOpening === 'quantity'}
                activityIndicatorColor="gray"
                onPress={onPressQuantity}
                buttonStyle={styles.quantity}
                iconStyle={styles.quantityIcon}
                testID={`${testID}.quantity`}
              />
            )}
            {quantityNote}
            {item.isChanging ? (
              <Spinner color="gray" style={styles.waiting} />
            ) : (
              <View style={styles.price}>
                <Price
                  size="base"
                  hidePrefix
                  isPriceDisplayedInColumn
                  price={priceInitial}
                  discountPrice={price}
                  showStar={showStar}
                  currency={currency}
                  // With a star behind it an amount would stand further left than the one above it.
                  style={!showStar && styles.amount}
                  testID={`${testID}.price`}
                />
              </View>
            )}
          </View>
        </View>
      </View>
      <View>
        {listSubItems(item).map((subItem) =>
          isFrameTypeId(subItem.productTypeId) && !subItem.productId ? null : (
            <CartSubItem
              key={subItem.orderItemId ?? subItem.productTypeId}
              item={subItem}
              currency={currency}
              showStar={showStar}
              isFixed={isTemporary || isPaperWithFoil(item, subItem)}
              onPress={onPressSubItem}
              testID={`${testID}.${subItem.productTypeId === ENVELOPE ? 'envelope' : isFrameTypeId(subItem.productTypeId) ? 'frame' : 'paper'}`}
            />
          ),
        )}
        <AddFrameLink item={item} testID={`${testID}.add_frame`} />
        <ReadyToHang item={item} />
      </View>
    </View>
  );
}

/**
 * The card has no padding on the right, so the 44 wide area of the options button reaches its edge
 * and is easy to hit. The row of amounts makes up for that with its own right margin. Head and
 * amounts may both wrap, which lets large text move below the picture or the quantity where it
 * would otherwise be squeezed.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: 12,
    marginBottom: 12,
    paddingTop: 16,
    paddingBottom: 4,
    paddingLeft: 12,
    borderRadius: 12,
    backgroundColor: colors.white,
  },
  temporary: { opacity: 0.55 },
  head: { flexDirection: 'row', flexWrap: 'wrap', gap: 14, paddingBottom: 12 },
  thumbnail: { alignSelf: 'flex-start', justifyContent: 'center' },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(255, 255, 255, 0.6)' },
  side: { justifyContent: 'space-between' },
  about: { flexDirection: 'row', minHeight: 44 },
  texts: { flex: 1, gap: 2 },
  description: { lineHeight: 20 },
  more: { width: 44, height: 44, marginTop: -10, alignItems: 'center', justifyContent: 'center' },
  amounts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 6,
    rowGap: 8,
    marginTop: 10,
    marginRight: 14,
  },
  quantity: { borderRadius: 8, paddingRight: 4, paddingLeft: 8 },
  quantityIcon: { marginLeft: 4 },
  waiting: { marginRight: 12 },
  price: { marginLeft: 'auto' },
  amount: { alignItems: 'flex-end' },
});
