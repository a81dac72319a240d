/*
 * Draws one proposed product with picture, discount tag, price and the actions to personalise, add
 * or save it. Adding is tracked in the store, so all cards know of it and lock their buttons
 * together, while the outcome of adding or saving stays in the button concerned. Each picture
 * reports to the store when its loading has ended, which the surrounding list uses to decide when
 * to show the cards.
 */
import { memo, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../../common/icons/MaterialIcon';
import { describeDiscount } from '../../../../common/price/describeDiscount';
import { TouchableOpacity } from '../../../../common/TouchableOpacity';
import { colors } from '../../../../common/theme/colors';
import { commonStyles } from '../../../../common/theme/commonStyles';
import { ThemeButton } from '../../../../common/theme/ThemeButton';
import { ThemeText } from '../../../../common/theme/ThemeText';
import { useLetterScale } from '../../../../common/useLetterScale';
import { tr } from '../../../../localisation/tr';
import { isPhotobookTypeId } from '../../../../products/productTypePredicates';
import { CrossSellButtonType } from '../../../../services/crossSell/buildCrossSellEventName';
import {
  addCrossSellItemToBasket,
  saveCrossSellItemForLater,
} from '../../../../services/crossSell/crossSellItemThunks';
import {
  type CrossSellItem,
  getItemBeingAddedToBasket,
  incrementLoadedCheckoutPreviewCount,
} from '../../../../state/crossSell';
import { useDispatch, useSelector } from '../../../../state/hooks';
import { CrossSellPrice } from './CrossSellPrice';
import { runCrossSellAction } from './runCrossSellAction';
import { SalesTag } from './SalesTag';
import { usePersonalise } from './usePersonalise';

interface CrossSellPersonaliseButtonProps {
  item: CrossSellItem;
  isDisabled: boolean;
}

/**
 * The hook usePersonalise is called right in the props. That is allowed because this component
 * renders without conditions; it must not move behind one. The label carries the product's name,
 * since several cards have a button with the same title.
 */
const CrossSellPersonaliseButton = ({ item, isDisabled }: CrossSellPersonaliseButtonProps) => (
  <View>
    <ThemeButton
      title={tr('view_design_family.personalize')}
      accessibilityLabel={`${tr('view_design_family.personalize')}: ${item.name}`}
      disabled={isDisabled}
      onPress={usePersonalise(item)}
    />
  </View>
);

/**
 * Switches from a link to a confirmation after saving. There is no way back from here: once saved,
 * the notice stays for as long as the card is mounted.
 */
function CrossSellSaveForLaterButton({ item, testID }: { item: CrossSellItem; testID: string }) {
  const dispatch = useDispatch();
  const [isSaved, setIsSaved] = useState(false);
  // Nothing to save exists without personalisation, and photobooks are left out even when
  // personalised.
  if (!item.isPersonalized || isPhotobookTypeId(item.productTypeId)) return null;
  if (isSaved) {
    return (
      <View role="status" style={styles.row} testID={`${testID}.savedInfoText`}>
        <MaterialIcon name="check" size={16} color={colors.fontPrimaryLight3} />
        <ThemeText small color={colors.fontPrimaryLight3}>
          {tr('crosssell_saved_for_later')}
        </ThemeText>
      </View>
    );
  }
  const save = () =>
    runCrossSellAction(item.productTypeId, CrossSellButtonType.SAVE_FOR_LATER, async () => {
      // Set before the request, so the link is replaced at once and can't be pressed again while
      // saving.
      setIsSaved(true);
      try {
        await dispatch(saveCrossSellItemForLater(item));
      } catch (failure) {
        // Takes the early confirmation back, so the link returns and saving can be tried again.
        setIsSaved(false);
        // Thrown on so that runCrossSellAction learns of the failure; swallowed here, it would
        // look like a success.
        throw failure;
      }
    });
  return (
    <TouchableOpacity
      role="button"
      onPress={save}
      accessibilityLabel={`${tr('crosssell_save_for_later')}: ${item.name}`}
      style={styles.row}
      testID={`${testID}.saveButton`}
    >
      <ThemeText small center style={commonStyles.link}>
        {tr('crosssell_save_for_later')}
      </ThemeText>
    </TouchableOpacity>
  );
}

interface Props {
  item: CrossSellItem;
  isLoading: boolean;
  isDisabled: boolean;
  testID: string;
}

/**
 * Shows only for personalised products that may go into the basket directly. isLoading concerns
 * this product alone, isDisabled any product being added.
 */
function CrossSellAddToBasketButton({ item, isLoading, isDisabled, testID }: Props) {
  const dispatch = useDispatch();
  const [isAdded, setIsAdded] = useState(false);
  if (!item.canBeAddedToBasketDirectly || !item.isPersonalized) return null;
  // Unlike saving for later, this confirms only after the thunk has answered, and only if the
  // answer is true.
  const add = () =>
    runCrossSellAction(item.productTypeId, CrossSellButtonType.ADD_TO_BASKET, async () =>
      setIsAdded(await dispatch(addCrossSellItemToBasket(item))),
    );
  return (
    <View>
      <ThemeButton
        secondary
        title={tr('view_design_family.add_to_basket')}
        accessibilityLabel={`${tr('view_design_family.add_to_basket')}: ${item.name}`}
        disabled={isAdded || isDisabled}
        isLoading={isLoading}
        onPress={add}
        buttonStyle={[styles.button, isAdded && styles.added]}
        testID={testID}
      >
        {isAdded ? <MaterialIcon name="check" size={20} color={colors.primary} /> : null}
      </ThemeButton>
    </View>
  );
}

/** So wide that its longest word stands whole; with large letters it has a line of its own. */
const BUTTON = 125;

/**
 * Thanks to memo, a render of the list leaves cards with the same item and index alone. Changes in
 * the store still reach them through the selectors.
 */
export const CrossSellItemCard = memo(({ item, index }: { item: CrossSellItem; index: number }) => {
  // Used for the picture's onLoadEnd, which React Native calls after success and failure alike. A
  // broken picture is therefore counted too and doesn't hold back the whole list.
  const dispatch = useDispatch();
  // True on every card while any product is being added. If the first of three is added, all three
  // are locked, but only the first shows the loading state, through isItself.
  const isAdding = useSelector((state) => Boolean(getItemBeingAddedToBasket(state)));
  const isItself = useSelector(
    (state) => getItemBeingAddedToBasket(state)?.encPublicDesignId === item.encPublicDesignId,
  );
  const { name, previewUrl, price } = item;
  // Both prices may be missing, hence the optional access. The tag is drawn only for a percentage
  // above 0.
  const { percent } = describeDiscount(price?.price, price?.priceInitial);
  return (
    <View style={styles.card} testID={`cross_sell.${index}`}>
      {percent > 0 ? (
        <SalesTag
          title={tr('sales_tag_value', { value: percent })}
          backgroundColor={colors.orange2}
          testID={`${index}.crossell_sales_tag`}
        />
      ) : null}
      <View style={styles.left}>
        <Image
          source={{ uri: previewUrl }}
          resizeMode="contain"
          onLoadEnd={() => dispatch(incrementLoadedCheckoutPreviewCount())}
          style={styles.picture}
        />
        <CrossSellSaveForLaterButton item={item} testID={`${index}.crossell_save_for_later`} />
      </View>
      <View style={[styles.right, { flexBasis: BUTTON * useLetterScale() }]}>
        <ThemeText base bold>
          {name}
        </ThemeText>
        <CrossSellPrice item={item} testID={`${index}.crossell_price`} />
        <CrossSellPersonaliseButton item={item} isDisabled={isAdding} />
        <CrossSellAddToBasketButton
          item={item}
          isLoading={isItself}
          isDisabled={isAdding}
          testID={`${index}.addToBasketButton`}
        />
      </View>
    </View>
  );
});

/**
 * The card wraps when its columns don't fit side by side. With 320 inside, the left one takes
 * about 122 and the gap 12, so a right one of 125 fits; at a letter scale of 2 it asks for 250,
 * moves to the next line and grows to fill it. The picture's aspectRatio gives it a height before
 * it has loaded, and the row's minHeight is shared by the save link and its confirmation, so
 * swapping them hardly moves the card.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 6,
  },
  left: { width: '38%', alignItems: 'center', gap: 4 },
  picture: { width: '100%', aspectRatio: 1 },
  right: { flexGrow: 1, flexShrink: 1, gap: 8 },
  button: { flexDirection: 'row', justifyContent: 'center', gap: 6 },
  added: { opacity: 1, backgroundColor: colors.lightBlue2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 },
});
