/*
 * Puts together the page of one design from the state that its owner passes in as page. It creates
 * the basket and the personalise action once and shares them with the offer and the order flow. It
 * also remembers which modal is open. The middle of the screen follows page.state, while the
 * modals and the order flow stay mounted around it in every state. Layout and scrolling are left
 * to the owner's renderPage.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { useInsets } from '../../common/useInsets';
import { isPhoneCaseTypeId } from '../../products/productTypePredicates';
import { preloadDesign } from '../../services/design/getPublicDesign';
import { BackArrow } from '../catalogue/BackArrow';
import { FoilBadge } from '../catalogue/FoilBadge';
import { LoadFailed } from '../LoadFailed';
import { OfflineBannerContainer } from '../OfflineBannerContainer';
import { LastOrderDateBlock } from '../product/LastOrderDateBlock';
import { productPageStyles } from '../product/productPageStyles';
import { DesignOffer, type DesignOfferProps } from './DesignOffer';
import { keyOf } from './describeDesignPage';
import { OptionButtons } from './OptionButtons';
import { type ModalFlag, OptionModals } from './OptionModals';
import { OrderFlow, type OrderFlowProps } from './OrderFlow';
import { useAddToBasket } from './useAddToBasket';
import type { DesignPage } from './useDesignPage';
import { usePersonalise } from './usePersonalise';

interface DesignPageScreenProps
  extends Pick<DesignOfferProps, 'title' | 'fromPrice' | 'onBuy'>,
    Pick<OrderFlowProps, 'pictures'> {
  page: DesignPage;
  /** The route: the page of another design opens there, too. */
  target: 'ViewDesignFamily' | 'ViewStudioDesignFamily';
  /**
   * Title for the order flow. When it is missing or empty, the design's name takes its place.
   */
  categoryTitle?: string;
  /** The customer began with their photos. */
  isSelectMyPhotos?: boolean;
  /**
   * On a studio page it is drawn while loading, too. Elsewhere it waits for the content.
   */
  carousel: ReactNode;
  /** Lets the page scroll, with the pictures and the buttons over their lower edge on top. */
  renderPage: (top: ReactNode, content: ReactNode) => ReactNode;
  /** What there is to know, and other designs. */
  children: ReactNode;
  /**
   * Told of modals opened from the buttons and the offer. What OptionModals opens or closes itself
   * goes straight to the state and isn't passed on.
   */
  onOpen?: (flag: ModalFlag) => void;
}

/** The page of a design: its pictures and options, what it costs, and the way into the basket. */
export function DesignPageScreen({
  page,
  target,
  pictures,
  categoryTitle,
  isSelectMyPhotos,
  carousel,
  renderPage,
  children,
  onOpen,
  ...offer
}: DesignPageScreenProps) {
  const { design, productId } = page;
  // Its pictures reach up to the top, with the way back over them.
  const isStudioPage = target === 'ViewStudioDesignFamily';
  // Needed only for the failed studio page, where the back arrow must clear the top inset.
  const { top } = useInsets();
  const basket = useAddToBasket(page);
  const personalise = usePersonalise(page, isSelectMyPhotos);
  // One flag for all modals, so at most one is open. Null means none.
  const [shownModal, setShownModal] = useState<ModalFlag | null>(null);
  // Set once the list of formats has been opened, whether or not a format was picked, and kept
  // until the screen unmounts.
  const [isFormatSeen, setIsFormatSeen] = useState(false);
  // With several formats of a phone case, the first press on personalise comes here and opens the
  // formats. The next press personalises. With a single format the first press already does.
  const open = (flag: ModalFlag) => {
    onOpen?.(flag);
    if (flag === 'showFormatsModal') setIsFormatSeen(true);
    setShownModal(flag);
  };
  // A case fits one phone: nobody begins one without having seen for which.
  const isPhoneDue =
    !isFormatSeen && isPhoneCaseTypeId(page.productTypeId) && page.formats.length > 1;
  // As a string the key is compared by value, so the effect below doesn't run again just because
  // the design arrives as a new object.
  const designKey = String(keyOf(design));
  const isPersonalised = !!productId && !basket.isSold;
  // Asks for the design as soon as it is known to need personalising, ahead of the press, and
  // again whenever the customer changes to a design with another key.
  useEffect(() => {
    if (isPersonalised) preloadDesign(designKey);
  }, [designKey, isPersonalised]);

  // Failed and loading return early, so renderPage is called only in the remaining state and gets
  // the pictures with the option buttons first, then the offer and everything below it.
  function renderContent() {
    // A studio page has no header above it, so it brings its own back arrow. Otherwise a failed
    // load would leave only the retry.
    if (page.state === 'failed') {
      return (
        <>
          {isStudioPage && (
            <View style={{ paddingTop: top }}>
              <BackArrow />
            </View>
          )}
          <LoadFailed onRetry={page.retry} testID="view_design_family" />
        </>
      );
    }
    if (page.state === 'loading') {
      return (
        <>
          {isStudioPage && carousel}
          <LoadingScreen transparent={isStudioPage} />
        </>
      );
    }
    return renderPage(
      <>
        <View testID="view_design_family.pictures">
          {carousel}
          {page.spotFinishes.length > 1 && (
            <View style={productPageStyles.foilCnt}>
              <FoilBadge spotFinishId={design.spotFinishId} size={2} />
            </View>
          )}
        </View>
        <OptionButtons page={page} onOpen={open} />
      </>,
      <>
        <DesignOffer
          {...offer}
          page={page}
          basket={basket}
          onPersonalise={isPhoneDue ? () => open('showFormatsModal') : personalise}
          isStudioPage={isStudioPage}
          onOpen={open}
        />
        {productId ? (
          <LastOrderDateBlock
            productId={productId}
            categoryId={page.categoryId}
            fromStudioSelection={isStudioPage}
          />
        ) : null}
        {children}
      </>,
    );
  }

  // A regained connection triggers the same retry as the button on the failed page. The veil lies
  // over the whole page while the basket is being filled.
  return (
    <OfflineBannerContainer isBelowHeader={!isStudioPage} onConnect={page.retry}>
      {renderContent()}
      <OptionModals page={page} shownModal={shownModal} onOpen={setShownModal} />
      <OrderFlow
        page={page}
        basket={basket}
        title={categoryTitle || page.designName}
        target={target}
        pictures={pictures}
      />
      {basket.isAdding && <LoadingScreen veil="rgba(255,255,255,.7)" />}
    </OfflineBannerContainer>
  );
}
