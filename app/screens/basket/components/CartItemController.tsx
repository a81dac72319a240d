import { useIsFocused, useNavigation } from '@react-navigation/native';
import { memo, useState } from 'react';
import { ActionSheet, type SheetAction } from '../../../common/modals/ActionSheet';
import { ImagePreviewModal } from '../../../components/photos/ImagePreviewModal';
import { QuantityModal } from '../../../components/product/QuantityModal';
import type { Size } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { useKept } from '../../../helpers/useKept';
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';
import { EditCustomerDesignMode } from '../../../products/EditCustomerDesignMode';
import { EnvelopeEnum, SubstrateEnum } from '../../../products/finishes';
import type { PriceRow } from '../../../products/PriceList';
import {
  ENVELOPE,
  PAPER_COATING,
  PAPER_PREMIUM,
  PAPER_STANDARD,
} from '../../../products/productTypeIds';
import { isFrameTypeId, isNotEditableTypeId } from '../../../products/productTypePredicates';
import { describeFailure } from '../../../services/api/describeFailure';
import { cartItemRemove } from '../../../services/cart/cartItemRemove';
import {
  cartItemDuplicate,
  cartItemEnvelopeUpdate,
  cartItemQuantityUpdate,
  cartItemSubstrateUpdate,
} from '../../../services/cart/cartItemThunks';
import { fetchItemQuantities } from '../../../services/cart/fetchItemQuantities';
import { updateFrameBinding } from '../../../services/cart/updateFrameBinding';
import { loadCustomerDesign } from '../../../services/design/loading/loadCustomerDesign';
import { getImageSize } from '../../../services/design/requests/loadCustomerClipArts';
import { refreshDrafts } from '../../../services/designLists/fetchDesignList';
import { openDesign } from '../../../services/designLists/openDesign';
import {
  BM_PLUS_LIMIT_TYPE_ITEMS,
  BM_PLUS_LIMIT_TYPE_QUANTITIES,
} from '../../../state/bmPlusRecords';
import type { CartItem } from '../../../state/cart';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { draftOfCustomerDesign } from '../../../state/draftsByCustomerDesign';
import { setShouldShowErrorTrayOnBack } from '../../../state/errorTray';
import { useDispatch, useSelector, useStore } from '../../../state/hooks';
import { actionsOfItem, isPublicNonPersonalized } from '../describeItem';
import { findItem, type ItemKey } from '../listItemKeys';
import { openFrameChoice } from '../openFrameChoice';
import { reviewRouteOf } from '../reviewRouteOf';
import { CartItemRow } from './CartItemRow';
import { MembershipLimitWarning } from './MembershipLimits';

const PAPERS = [PAPER_COATING, PAPER_PREMIUM, PAPER_STANDARD];

/** The basket stays as the shop has it; here the customer reads why. */
function alertFailure(answer: { error?: unknown } | undefined) {
  if (answer?.error) BMAlert('', describeFailure(answer.error), [{ text: tr('common.ok') }]);
}

interface Picture {
  uri: string;
  size: Size;
  backgroundColor: string;
}

interface CartItemControllerProps {
  itemKey: ItemKey;
  testID: string;
}

/** An item of the basket, and what a tap on each of its parts does. It draws when it changes. */
export const CartItemController = memo(({ itemKey, testID }: CartItemControllerProps) => {
  const item = useSelector(({ cart }) => findItem(cart, itemKey));
  const draft = useSelector((state) => draftOfCustomerDesign(state.draft, item?.customerDesignId));
  const isFocused = useIsFocused();
  // While a design is edited above the basket, its page is not drawn here with each change.
  const shownDraft = useKept(draft, () => isFocused);
  const currency = useSelector(cartCurrencySelector);
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const { getState } = useStore();

  const [isOpening, setIsOpening] = useState<'preview' | 'quantity' | null>(null);
  const [quantities, setQuantities] = useState<PriceRow[] | null>(null);
  const [picture, setPicture] = useState<Picture | null>(null);
  const [sheet, setSheet] = useState<{ title?: string; actions: SheetAction[] }>({ actions: [] });
  const [isSheetVisible, setIsSheetVisible] = useState(false);
  if (!item) return null;

  const orderItemId = item.orderItemId as number;
  const { customerDesignId, productTypeId, quantity } = item;

  function offer(title: string | undefined, actions: SheetAction[]) {
    setSheet({ title, actions });
    setIsSheetVisible(true);
  }

  async function showPicture({ previewUrl: uri, productTypeId: type }: CartItem) {
    if (!uri) return;
    const size = await getImageSize(uri).catch(() => null);
    if (size) setPicture({ uri, size, backgroundColor: isFrameTypeId(type) ? 'white' : 'black' });
  }

  async function preview(shown: CartItem) {
    const isPicture =
      !customerDesignId ||
      isFrameTypeId(productTypeId) ||
      isNotEditableTypeId(productTypeId) ||
      isPublicNonPersonalized(shown);
    setIsOpening('preview');
    try {
      if (isPicture) return await showPicture(shown);
      await dispatch(
        loadCustomerDesign({
          customerDesignId,
          reorder: false,
          newestTimestamp: shown.designUpdatedAt,
          productTypeId,
        }),
      );
      // The customer may have gone on, or opened something else.
      if (!navigation.isFocused()) return;
      if (getState().designStructure.customerDesignId !== customerDesignId) return;
      const params = { customerDesignId, productTypeId, preview: true, fromBasket: true };
      const route = reviewRouteOf(productTypeId);
      if (route === 'ReviewPhotobook') navigation.navigate(route, { ...params, isLoaded: true });
      else navigation.navigate(route, params);
    } catch (error) {
      alertFailure({ error });
    } finally {
      setIsOpening(null);
    }
  }

  async function askQuantity(asked: CartItem) {
    setIsOpening('quantity');
    try {
      const rows = await fetchItemQuantities(asked);
      if (rows.length > 0 && navigation.isFocused()) setQuantities(rows);
    } catch (error) {
      alertFailure({ error });
    } finally {
      setIsOpening(null);
    }
  }

  async function chooseQuantity(chosen: number) {
    setQuantities(null);
    if (chosen === quantity) return;
    alertFailure(await dispatch(cartItemQuantityUpdate(orderItemId, chosen)));
  }

  function edit({ designUpdatedAt, categoryId, encPublicDesignId, name }: CartItem) {
    dispatch(setShouldShowErrorTrayOnBack(true));
    dispatch(
      openDesign({
        customerDesignId,
        productTypeId,
        mode: EditCustomerDesignMode.FROM_CART,
        newestTimestamp: designUpdatedAt,
        pageNumber: 0,
        quantity,
        categoryId,
        publicDesignId: encPublicDesignId,
        productName: name,
      }),
    );
  }

  async function duplicate() {
    // The shop copies what it has.
    if (draft && !isSavedInShop(draft.designStructure)) {
      BMAlert('', tr('basket.error.duplicate_incompleted_design'), [{ text: tr('common.ok') }]);
      return;
    }
    alertFailure(await dispatch(cartItemDuplicate(orderItemId)));
  }

  async function remove() {
    const answer = await dispatch(cartItemRemove(orderItemId));
    // It is a draft again.
    dispatch(refreshDrafts());
    alertFailure(answer);
  }

  const itemActions = {
    edit: { title: tr('common.edit'), onPress: () => edit(item) },
    duplicate: { title: tr('common.duplicate'), onPress: duplicate },
    remove: {
      title: tr('basket.remove_from_cart'),
      isDestructive: true,
      onPress: remove,
      testID: 'basket.remove_from_cart',
    },
  };

  function editSubItem(subItem: CartItem) {
    const params = { item, fromBasket: true };
    if (subItem.productTypeId === ENVELOPE) navigation.navigate('ChooseEnvelope', params);
    else if (PAPERS.includes(subItem.productTypeId)) navigation.navigate('ChoosePaperType', params);
    else if (item) dispatch(openFrameChoice(navigation, item, subItem));
  }

  async function removeFrame(frame: CartItem) {
    try {
      await dispatch(
        updateFrameBinding({
          quantity,
          orderItemId,
          categoryId: item?.categoryId,
          bindingOrderItemId: frame.orderItemId,
        }),
      );
    } catch (error) {
      alertFailure({ error });
    }
  }

  async function removeSubItem(subItem: CartItem) {
    if (subItem.productTypeId === ENVELOPE) {
      alertFailure(await dispatch(cartItemEnvelopeUpdate(orderItemId, EnvelopeEnum.NONE)));
    } else if (isFrameTypeId(subItem.productTypeId)) {
      BMAlert(tr('remove.frame.confirmation.title'), tr('remove.frame.confirmation.message'), [
        { text: tr('common.cancel'), style: 'cancel' },
        { text: tr('common.remove'), style: 'destructive', onPress: () => removeFrame(subItem) },
      ]);
    } else {
      alertFailure(await dispatch(cartItemSubstrateUpdate(orderItemId, SubstrateEnum.STANDARD)));
    }
  }

  function offerForSubItem(subItem: CartItem) {
    const canView = isFrameTypeId(subItem.productTypeId) && subItem.previewUrl;
    const isUsual =
      subItem.productTypeId === PAPER_STANDARD || subItem.optionValue === EnvelopeEnum.NONE;
    offer(subItem.name, [
      ...(canView ? [{ title: tr('common.view'), onPress: () => showPicture(subItem) }] : []),
      { title: tr('common.edit'), onPress: () => editSubItem(subItem) },
      ...(isUsual
        ? []
        : [
            {
              title: tr('common.remove'),
              isDestructive: true,
              onPress: () => removeSubItem(subItem),
            },
          ]),
    ]);
  }

  return (
    <>
      <CartItemRow
        item={item}
        draft={shownDraft}
        currency={currency}
        isOpening={isOpening}
        onPressPreview={() => preview(item)}
        onPressQuantity={() => askQuantity(item)}
        onPressItem={() =>
          offer(
            item.name,
            actionsOfItem(item).map((name) => itemActions[name]),
          )
        }
        onPressSubItem={offerForSubItem}
        itemNote={
          <MembershipLimitWarning type={BM_PLUS_LIMIT_TYPE_ITEMS} orderItemId={orderItemId} />
        }
        quantityNote={
          <MembershipLimitWarning type={BM_PLUS_LIMIT_TYPE_QUANTITIES} orderItemId={orderItemId} />
        }
        testID={testID}
      />
      {sheet.actions.length > 0 ? (
        <ActionSheet
          isVisible={isSheetVisible}
          onClose={() => setIsSheetVisible(false)}
          title={sheet.title}
          actions={sheet.actions}
        />
      ) : null}
      {quantities ? (
        <QuantityModal
          visible
          quantities={quantities}
          selectedQuantity={quantity}
          currency={currency}
          onSelect={chooseQuantity}
          onRequestClose={() => setQuantities(null)}
        />
      ) : null}
      {picture ? (
        <ImagePreviewModal {...picture} isVisible onClose={() => setPicture(null)} />
      ) : null}
    </>
  );
});
