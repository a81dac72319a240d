/*
 * Draws the part of a design's page that sells it: quantity, price, main button, names, shipping
 * and notes. All of it is read from the page object, and the basket object decides whether the
 * main button buys or personalises. Rows that lead to a choice only pass a flag to onOpen, and the
 * owner shows the modal. The same pieces come in two orders, depending on whether it is a studio
 * page.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Price } from '../../common/price/Price';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { RouteParams } from '../../navigation/RouteParams';
import {
  isBookTypeId,
  isCardTypeId,
  isPhoneCaseTypeId,
  isSpreadDesignTypeId,
  isWallpaperTypeId,
} from '../../products/productTypePredicates';
import { getQuantityButtonLabel } from '../product/getQuantityButtonLabel';
import { isFrameNotIncludedNoteShown } from '../product/isFrameNotIncludedNoteShown';
import { PickerButton } from '../product/PickerButton';
import { VIEW_PADDING } from '../product/productPageStyles';
import { ShipmentPriceInfo } from '../product/ShipmentPriceInfo';
import { RetryRow } from '../RetryRow';
import { nameOfChosen } from './composeProductName';
import { DesignPrice } from './DesignPrice';
import type { ModalFlag } from './OptionModals';
import { ReadyToHangLink } from './ReadyToHangLink';
import type { useAddToBasket } from './useAddToBasket';
import type { DesignPage } from './useDesignPage';

type Page = { page: DesignPage };
type Open = { onOpen: (flag: ModalFlag) => void };

/** How many are ordered, and where foil is printed. */
function OrderRows({ page, onOpen }: Page & Open) {
  // The quantity comes from the chosen price row. Until there is one, the label stands alone
  // without its button.
  const { row, productTypeId } = page;
  // Books and spread designs get no quantity line here.
  const isCounted = !isBookTypeId(productTypeId) && !isSpreadDesignTypeId(productTypeId);
  return (
    <>
      {page.spotFinishes.length > 1 && page.countryId !== 'DE' && (
        <ThemeText tiny color={colors.fontPrimaryLight3}>
          {tr('view_design_family.note_printed_in_another_country')}
        </ThemeText>
      )}
      {isCounted && (
        <View style={styles.quantity}>
          <ThemeText base>{tr('common.quantity')}</ThemeText>
          {row && (
            <PickerButton
              title={getQuantityButtonLabel(row.q)}
              onPress={() => onOpen('showQuantityModal')}
              testID="view_design_family.quantity"
            />
          )}
        </View>
      )}
    </>
  );
}

/**
 * Names the chosen product, then the chosen frame, then links to the explanation of ready-to-hang
 * products. Each line is left out when there is nothing to say.
 */
function ChosenRows({ page, onOpen }: Page & Open) {
  const { frames } = page;
  const isNamedByOptions = page.isStudio || isPhoneCaseTypeId(page.productTypeId);
  // Studio designs and phone cases go by their format's name. If that is empty, they fall back to
  // the composed name, as other products do.
  const name = (isNamedByOptions && page.formatName) || nameOfChosen(page);
  return (
    <>
      {name ? (
        <ThemeText small color={colors.fontPrimaryLight3} testID="view_design_family.product">
          {name}
        </ThemeText>
      ) : null}
      {frames.chosenProduct?.name && frames.productId > 0 ? (
        <ThemeText small color={colors.fontPrimaryLight3}>
          {frames.chosenProduct.name}
        </ThemeText>
      ) : null}
      {page.isReadyToHang && <ReadyToHangLink onPress={() => onOpen('showReadyToHangModal')} />}
    </>
  );
}

/**
 * Waits until the variants are settled, because the note depends on whether there are frame
 * options, and an empty list says little before that. A bundle suppresses the note.
 */
const FrameNote = ({ page: { frames, productTypeId, variantsState } }: Page) =>
  variantsState === 'settled' &&
  !frames.bundle &&
  isFrameNotIncludedNoteShown(productTypeId, frames.options.length === 0) ? (
    <ThemeText small bold>
      {tr('view_design_family.frame_not_included')}
    </ThemeText>
  ) : null;

export interface DesignOfferProps extends Page, Open {
  /**
   * Has to be the same object that the order flow receives, so that a press here and the steps
   * that follow share one state.
   */
  basket: ReturnType<typeof useAddToBasket>;
  title: ReactNode;
  /** A design of the studio begins with its title, others with what they cost. */
  isStudioPage: boolean;
  /** From which the list spoke that led here. */
  fromPrice?: RouteParams['ViewDesignFamily']['fromPrice'];
  /**
   * Called on each press of the basket button, before anything is added. The personalise button
   * doesn't call it.
   */
  onBuy?: () => void;
  /** For designs that aren't bought as they are. */
  onPersonalise?: () => void;
}

/**
 * What isn't sold as it is gets the personalise button, or no button at all when there is no
 * handler for it.
 */
function MainButton({ page, basket, isStudioPage, onBuy, onPersonalise }: DesignOfferProps) {
  if (!basket.isSold) {
    return onPersonalise ? (
      <ThemeButton
        upperCase
        title={tr('view_design_family.personalize')}
        onPress={onPersonalise}
        testID="view_design_family.personalize"
      />
    ) : null;
  }
  // Stays disabled without a price row and until the variants are settled. After a failed load it
  // therefore remains visible but can't be pressed, while the retry row above it offers the way
  // on.
  return (
    <ThemeButton
      upperCase
      title={
        isWallpaperTypeId(page.productTypeId)
          ? tr('view_design_family.add_to_basket_wallpaper')
          : tr('view_design_family.add_to_basket')
      }
      disabled={!page.row || page.variantsState !== 'settled'}
      isLoading={basket.isAdding}
      onPress={() => {
        onBuy?.();
        // Nothing waits for the result here. Progress comes back through basket.isAdding.
        basket.addToBasket();
      }}
      buttonStyle={isStudioPage && !isCardTypeId(page.productTypeId) && styles.black}
      testID="view_design_family.add_to_basket"
    />
  );
}

/** What the design is called, what is chosen of it, what that costs, and the button that buys it. */
export function DesignOffer(props: DesignOfferProps) {
  const { page, title, isStudioPage, fromPrice, onOpen } = props;
  // Price and button are built once and placed by the two opposite conditions below, so each
  // appears exactly once. The caption is left to pages outside the studio.
  const price = (
    <DesignPrice page={page} caption={isStudioPage ? undefined : tr('common_subtotal')} />
  );
  // The retry row also shows when the page is merely incomplete, so it can stand above a button
  // that works.
  const button = (
    <>
      {(page.variantsState === 'failed' || page.isIncomplete) && (
        <RetryRow onRetry={page.retry} testID="view_design_family.retry" />
      )}
      <MainButton {...props} />
    </>
  );
  // A studio page runs title, chosen names, price, shipping, button. Other pages put price and
  // button ahead of the title. The price from the list shows for books only, and its star only in
  // Germany.
  return (
    <View style={styles.block}>
      <OrderRows page={page} onOpen={onOpen} />
      {!isStudioPage && price}
      {!isStudioPage && button}
      {title}
      <ChosenRows page={page} onOpen={onOpen} />
      {isStudioPage && price}
      {fromPrice && isBookTypeId(page.productTypeId) ? (
        <Price
          price={fromPrice.ipi}
          discountPrice={fromPrice.ip}
          currency={page.currency}
          showStar={page.countryId === 'DE'}
          maxCharactersBeforeSplit={20}
        />
      ) : null}
      <ShipmentPriceInfo data={page.shipped} />
      {isStudioPage && button}
      <FrameNote page={page} />
    </View>
  );
}

/**
 * The gap separates only children that draw something, which is why the rows return null instead
 * of an empty view.
 */
const styles = StyleSheet.create({
  block: { paddingHorizontal: VIEW_PADDING, paddingTop: 16, gap: 12 },
  quantity: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    // The button below stays in its place, whether the quantity is known or not.
    minHeight: 44,
  },
  black: { backgroundColor: colors.black },
});
