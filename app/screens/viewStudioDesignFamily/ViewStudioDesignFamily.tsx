import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { ParallaxScrollView } from '../../common/lists/ParallaxScrollView';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { formatCurrency } from '../../common/price/formatCurrency';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { BackArrow } from '../../components/catalogue/BackArrow';
import { FoilBadge } from '../../components/catalogue/FoilBadge';
import { OptionButtons } from '../../components/designPage/OptionButtons';
import { type ModalFlag, OptionModals } from '../../components/designPage/OptionModals';
import { OrderFlow } from '../../components/designPage/OrderFlow';
import { ReadyToHangLink } from '../../components/designPage/ReadyToHangLink';
import { RetryRow } from '../../components/designPage/RetryRow';
import { useAddToBasket } from '../../components/designPage/useAddToBasket';
import { useFinishLists } from '../../components/designPage/useFinishLists';
import { useViewReport } from '../../components/designPage/useViewReport';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { DesignTitleBlock } from '../../components/product/DesignTitleBlock';
import { getQuantityButtonLabel } from '../../components/product/getQuantityButtonLabel';
import { isFrameNotIncludedNoteShown } from '../../components/product/isFrameNotIncludedNoteShown';
import { LastOrderDateBlock } from '../../components/product/LastOrderDateBlock';
import { PickerButton } from '../../components/product/PickerButton';
import { PreviewPlaceholder } from '../../components/product/PreviewPages';
import { productPageStyles, VIEW_PADDING } from '../../components/product/productPageStyles';
import { ShipmentPriceInfo } from '../../components/product/ShipmentPriceInfo';
import { UspIconList } from '../../components/product/UspIconList';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import {
  isBookTypeId,
  isCardTypeId,
  isDesignNameShownForProductType,
  isPublicNonPersonalizedProductType,
  isWallpaperTypeId,
} from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { type DesignPicture, getPreviews } from '../../services/catalogue/designPictures';
import { fetchPixleeContent, getSkuFromCategoryId } from '../../services/catalogue/pixlee';
import * as abstractProductDesign from '../../state/abstractProductDesign';
import { useDispatch, useSelector } from '../../state/hooks';
import { mediaContentImages } from '../../state/pixlee';
import { InformationSections } from './components/InformationSections';
import { OtherDesigns } from './components/OtherDesigns';
import { PriceBlock } from './components/PriceBlock';
import { ProductPreviewSwiper } from './components/ProductPreviewSwiper';
import { StudioBackHeader } from './components/StudioBackHeader';
import { type StudioPage, useStudioPage } from './useStudioPage';

const HEADER_HEIGHT = 456;

/** The place of the pictures, with the way back over them. */
function Pictures({ children }: { children: ReactNode }) {
  const { top } = useInsets();
  return (
    <View style={styles.pictures} testID="view_design_family.pictures">
      {children}
      <LinearGradient colors={['#00000032', 'transparent']} style={styles.gradient} />
      <View style={[styles.back, { top }]}>
        <BackArrow color="#F2F2F2" />
      </View>
    </View>
  );
}

/** The shop's own pictures, until something was chosen; then those of what was chosen. */
function usePictures(page: StudioPage): readonly DesignPicture[] {
  const gallery = useSelector(mediaContentImages);
  const { choices, design, frames, variant } = page;
  const { defaultPreviews } = page.page;
  return useMemo(() => {
    if (!choices.isTouched && defaultPreviews.length > 0) return defaultPreviews;
    const own = variant?.previews?.length
      ? variant.previews
      : design.previewId
        ? [...getPreviews(design as CatalogueDesign, frames.chosenOption), ...gallery]
        : defaultPreviews;
    const framed = frames.chosenProduct?.previews;
    const first = framed?.[1] ?? framed?.[0];
    return first ? [first, ...own.slice(1)] : own;
  }, [choices.isTouched, defaultPreviews, variant, design, frames, gallery]);
}

/** A design of the studio, which is bought as it is: its pictures, options, price and the basket. */
export default function ViewStudioDesignFamily({ route }: ScreenProps<'ViewStudioDesignFamily'>) {
  const { params } = route;
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { top, bottom } = useInsets();
  const page = useStudioPage(params);
  const pictures = usePictures(page);
  const basket = useAddToBasket(page);
  const [shownModal, setShownModal] = useState<ModalFlag | null>(null);
  const { categoryId, content, countryId, design, frames, productId, productTypeId, row } = page;
  const lists = useFinishLists(page.family.length > 0);
  useViewReport(page);
  useScreenFrame({ isHeaderHidden: true, tabBar: 'hidden' });

  const report = (event: string) =>
    trackAnalyticsEvent(event, { productId }, [AnalyticsProvider.FIREBASE]);
  const openOption = (next: ModalFlag) => {
    if (next === 'showFormatsModal') report(AnalyticsEvent.SS_SELECT_PRODUCT_FORMAT);
    if (next === 'showAbstractFramesModal' || next === 'showFramesModal')
      report(AnalyticsEvent.SS_SELECT_PRODUCT_FRAME);
    setShownModal(next);
  };

  useEffect(() => {
    dispatch(fetchPixleeContent(getSkuFromCategoryId(categoryId, 0)));
  }, [dispatch, categoryId]);
  // The frames' page fills it, and the page of the next design must not find this one's variants.
  useEffect(() => {
    dispatch(abstractProductDesign.reset());
    return () => {
      dispatch(abstractProductDesign.reset());
    };
  }, [dispatch]);

  if (!page.isKnown) {
    return (
      <OfflineBannerContainer onConnect={page.retry}>
        {page.hasFailed ? (
          <>
            <View style={{ paddingTop: top }}>
              <BackArrow />
            </View>
            <LoadFailed onRetry={page.retry} testID="view_design_family" />
          </>
        ) : (
          <>
            <View style={styles.background}>
              <Pictures>
                {params.thumbnail ? <PreviewPlaceholder uri={params.thumbnail} /> : null}
              </Pictures>
            </View>
            <LoadingScreen transparent />
          </>
        )}
      </OfflineBannerContainer>
    );
  }

  const designName =
    design.designName && !isPublicNonPersonalizedProductType(productTypeId)
      ? String(design.designName)
      : (content?.designName ?? String(design.designName ?? ''));
  const author = {
    designAuthorName: content?.designAuthorName ?? (design.designAuthorName as string | undefined),
    isShutterstockDesign: content?.isShutterstockDesign,
    isGettyImagesDesign: content?.isGettyImagesDesign,
  };
  const searchAuthor = () => {
    navigation.goBack();
    navigation.navigate('SearchResults', {
      searchKeyword: author.designAuthorName ?? '',
      from: 'artist_name',
    });
  };
  // Other products are called by their category, which this page doesn't know.
  const isNameShown = page.isStudio || isDesignNameShownForProductType(productTypeId);
  const hasFoils = page.spotFinishes.length > 1;
  const { fromPrice } = params;
  const isWallpaper = isWallpaperTypeId(productTypeId);
  const buy = () => {
    const { SS_ADD_TO_BASKET, SS_WALLPAPER_FIT_TO_WALL } = AnalyticsEvent;
    report(isWallpaper ? SS_WALLPAPER_FIT_TO_WALL : SS_ADD_TO_BASKET);
    basket.addToBasket();
  };

  return (
    <OfflineBannerContainer onConnect={page.retry}>
      <ParallaxScrollView
        headerHeight={HEADER_HEIGHT}
        background={<View style={styles.background} />}
        foreground={
          <View style={styles.foreground}>
            <Pictures>
              <ProductPreviewSwiper
                previews={pictures}
                spotFinishes={page.spotFinishes}
                currentBinding={frames.chosenOption}
                resetPosition={page.choices.frameChanges}
                placeholder={params.thumbnail}
              />
              {hasFoils && (
                <View style={productPageStyles.foilCnt}>
                  <FoilBadge spotFinishId={design.spotFinishId} size={2} />
                </View>
              )}
            </Pictures>
            <OptionButtons page={page} lists={lists} onOpen={openOption} />
          </View>
        }
        stickyHeader={<StudioBackHeader />}
        stickyHeaderHeight={Platform.OS === 'ios' ? 35 : 45}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: Math.max(20, bottom) }}
        testID="view_design_family.page"
      >
        <View style={styles.block}>
          {countryId !== 'DE' && hasFoils && (
            <ThemeText tiny color={colors.fontPrimaryLight3}>
              {tr('view_design_family.note_printed_in_another_country')}
            </ThemeText>
          )}
          {page.isQuantityShown && row ? (
            <View style={styles.quantity}>
              <ThemeText base>{tr('common.quantity')}</ThemeText>
              <PickerButton
                title={getQuantityButtonLabel(row.q)}
                onPress={() => setShownModal('showQuantityModal')}
                testID="view_design_family.quantity"
              />
            </View>
          ) : null}
        </View>
        <DesignTitleBlock
          productTypeId={productTypeId}
          categoryName={isNameShown ? undefined : designName}
          designName={designName}
          {...author}
          isStudioSelectionDesign={page.isStudio}
          onAuthorNamePress={searchAuthor}
        />
        <View style={styles.block}>
          {page.isStudio && page.formatName ? (
            <ThemeText style={productPageStyles.bodyLight}>{page.formatName}</ThemeText>
          ) : null}
          {frames.chosenProduct && (
            <>
              <ThemeText small color={colors.fontPrimaryLight3}>
                {frames.chosenProduct.name}
              </ThemeText>
              {page.isReadyToHang && (
                <ReadyToHangLink onPress={() => setShownModal('showReadyToHangModal')} />
              )}
            </>
          )}
          <PriceBlock page={page} />
          <ShipmentPriceInfo data={page.shipped} />
          <View style={styles.buy}>
            {basket.isSold && (
              <ThemeButton
                upperCase
                title={
                  isWallpaper
                    ? tr('view_design_family.add_to_basket_wallpaper')
                    : tr('view_design_family.add_to_basket')
                }
                disabled={!row}
                isLoading={basket.isAdding}
                onPress={buy}
                buttonStyle={!isCardTypeId(productTypeId) && styles.black}
                testID="view_design_family.add_to_basket"
              />
            )}
            {/* Without its page, nobody knows whether the design is sold as it is. */}
            {!basket.isSold && page.isPageMissing && (
              <RetryRow onRetry={page.retry} testID="view_design_family.retry" />
            )}
            {fromPrice && isBookTypeId(productTypeId) ? (
              <ThemeText small>
                {`${tr('price.from')} `}
                <ThemeText small crossed={fromPrice.ipi !== fromPrice.ip}>
                  {formatCurrency(fromPrice.ipi, page.currency)}
                </ThemeText>
                {fromPrice.ipi !== fromPrice.ip && (
                  <ThemeText small danger>
                    {` ${formatCurrency(fromPrice.ip, page.currency)}`}
                  </ThemeText>
                )}
              </ThemeText>
            ) : null}
          </View>
        </View>
        {productId ? (
          <LastOrderDateBlock productId={productId} categoryId={categoryId} fromStudioSelection />
        ) : null}
        <View style={styles.block}>
          <UspIconList usps={content?.usps} />
          {isFrameNotIncludedNoteShown(productTypeId, frames.options.length === 0) &&
            !frames.bundle && (
              <ThemeText tiny bold style={productPageStyles.frameNotIncludedInscription}>
                {tr('view_design_family.frame_not_included')}
              </ThemeText>
            )}
        </View>
        <InformationSections
          content={content}
          productTypeId={productTypeId}
          deliveryMethods={page.deliveryMethods}
        />
        <OtherDesigns
          openedId={params.designId}
          page={page}
          designName={designName}
          author={author.designAuthorName}
        />
      </ParallaxScrollView>
      <OptionModals page={page} lists={lists} shownModal={shownModal} onOpen={setShownModal} />
      <OrderFlow page={page} basket={basket} title={designName} pictures={pictures} />
      {basket.isAdding && (
        <View style={styles.cover}>
          <LoadingScreen transparent />
        </View>
      )}
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  background: { height: HEADER_HEIGHT, backgroundColor: colors.white },
  foreground: { flexGrow: 1 },
  pictures: {
    height: HEADER_HEIGHT * (Platform.OS === 'ios' ? 1 : 0.9),
    backgroundColor: Platform.OS === 'ios' ? colors.white : colors.grayf7,
  },
  gradient: { position: 'absolute', top: 0, right: 0, left: 0, height: 90, pointerEvents: 'none' },
  back: { position: 'absolute', left: 8 },
  block: { paddingHorizontal: VIEW_PADDING, paddingVertical: 8, gap: 8 },
  quantity: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  buy: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 8 },
  black: { backgroundColor: colors.black },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(255,255,255,.7)' },
});
