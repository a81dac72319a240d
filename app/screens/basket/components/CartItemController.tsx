/*
 * Connects one basket item with the store and with the sheets and modals its parts open. The row
 * below it only draws and reports taps. Here those taps start the actions, whose answers land in
 * local state, and that state decides which modal is drawn. The item is looked up by its key on
 * each store change, so the list can pass a key instead of the item.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { memo, useState } from 'react';
import { ActionSheet, type SheetAction } from '../../../common/modals/ActionSheet';
import { ImagePreviewModal } from '../../../components/photos/ImagePreviewModal';
import { QuantityModal } from '../../../components/product/QuantityModal';
import { useKept } from '../../../helpers/useKept';
import type { PriceRow } from '../../../products/PriceList';
import {
  BM_PLUS_LIMIT_TYPE_ITEMS,
  BM_PLUS_LIMIT_TYPE_QUANTITIES,
} from '../../../state/bmPlusRecords';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { draftOfCustomerDesign } from '../../../state/draftsByCustomerDesign';
import { useDispatch, useSelector } from '../../../state/hooks';
import {
  chooseQuantity,
  loadPicture,
  loadQuantities,
  offersOfItem,
  offersOfSubItem,
  type Picture,
  previewItem,
} from '../itemActions';
import { findItem, type ItemKey } from '../listItemKeys';
import { CartItemRow } from './CartItemRow';
import { MembershipLimitWarning } from './MembershipLimits';

interface CartItemControllerProps {
  itemKey: ItemKey;
  testID: string;
}

/** An item of the basket, and what a tap on each of its parts shows. It draws when it changes. */
export const CartItemController = memo(({ itemKey, testID }: CartItemControllerProps) => {
  const item = useSelector(({ cart }) => findItem(cart, itemKey));
  const draft = useSelector((state) => draftOfCustomerDesign(state.draft, item?.customerDesignId));
  const isFocused = useIsFocused();
  // While a design is edited above the basket, its page is not drawn here with each change.
  const shownDraft = useKept(draft, () => isFocused);
  // The currency is one for the whole cart, so it is read here and passed on to the row and the
  // quantity modal.
  const currency = useSelector(cartCurrencySelector);
  const navigation = useNavigation();
  const dispatch = useDispatch();

  const [isOpening, setIsOpening] = useState<'preview' | 'quantity' | null>(null);
  // An empty list means that the quantity modal is closed, just as a null picture means that there
  // is no preview.
  const [quantities, setQuantities] = useState<PriceRow[]>([]);
  const [picture, setPicture] = useState<Picture | null>(null);
  // Content and visibility are kept apart, so the sheet still has its title and actions while it
  // closes. It is first drawn once there are actions to offer.
  const [sheet, setSheet] = useState<{ title?: string; actions: SheetAction[] }>({ actions: [] });
  const [isSheetVisible, setIsSheetVisible] = useState(false);
  // The item can leave the cart while this is still drawn. The return stands after the hooks,
  // whose order must not change between draws.
  if (!item) return null;

  function offer(title: string | undefined, actions: SheetAction[]) {
    setSheet({ title, actions });
    setIsSheetVisible(true);
  }

  // The action gets the navigation too and answers with a picture or null; with null no modal
  // opens. The exclamation mark is needed because TypeScript doesn't carry the check above into
  // function declarations.
  async function preview() {
    setIsOpening('preview');
    setPicture(await dispatch(previewItem(item!, navigation)));
    setIsOpening(null);
  }

  // Loading takes time, and the customer may have gone to another screen by then. The rows are
  // dropped in that case, so the modal doesn't open on top of that screen, but the spinner is
  // cleared either way.
  async function askQuantity() {
    setIsOpening('quantity');
    const rows = await loadQuantities(item!);
    if (navigation.isFocused()) setQuantities(rows);
    setIsOpening(null);
  }

  const limitProps = { orderItemId: item.orderItemId };
  return (
    <>
      <CartItemRow
        item={item}
        draft={shownDraft}
        currency={currency}
        isOpening={isOpening}
        onPressPreview={preview}
        onPressQuantity={askQuantity}
        onPressItem={() => offer(item.name, offersOfItem(item, dispatch))}
        onPressSubItem={(subItem) => {
          // Loading the picture is wrapped in a function, so it starts when the customer picks
          // that action and not when the sheet opens.
          const view = async () => setPicture(await loadPicture(subItem));
          offer(subItem.name, offersOfSubItem(item, subItem, navigation, dispatch, view));
        }}
        itemNote={<MembershipLimitWarning type={BM_PLUS_LIMIT_TYPE_ITEMS} {...limitProps} />}
        quantityNote={
          <MembershipLimitWarning type={BM_PLUS_LIMIT_TYPE_QUANTITIES} {...limitProps} />
        }
        testID={testID}
      />
      {sheet.actions.length > 0 ? (
        <ActionSheet
          isVisible={isSheetVisible}
          onClose={() => setIsSheetVisible(false)}
          {...sheet}
        />
      ) : null}
      {quantities.length > 0 ? (
        <QuantityModal
          visible
          quantities={quantities}
          selectedQuantity={item.quantity}
          currency={currency}
          onSelect={(quantity) => {
            // The modal closes before the change is sent, so the customer doesn't wait in it for
            // the shop's answer.
            setQuantities([]);
            dispatch(chooseQuantity(item, quantity));
          }}
          onRequestClose={() => setQuantities([])}
        />
      ) : null}
      {picture ? (
        <ImagePreviewModal {...picture} isVisible onClose={() => setPicture(null)} />
      ) : null}
    </>
  );
});
