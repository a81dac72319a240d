import { useCallback, useEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { Price } from '../../common/price/Price';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { FoilBadge } from '../../components/catalogue/FoilBadge';
import { useCategoryTitle } from '../../components/catalogue/useCategoryTitle';
import { keyOf } from '../../components/designPage/describeDesignPage';
import { OptionButtons } from '../../components/designPage/OptionButtons';
import { type ModalFlag, OptionModals } from '../../components/designPage/OptionModals';
import { OrderFlow } from '../../components/designPage/OrderFlow';
import { RetryRow } from '../../components/designPage/RetryRow';
import { useAddToBasket } from '../../components/designPage/useAddToBasket';
import { useFinishLists } from '../../components/designPage/useFinishLists';
import { useViewReport } from '../../components/designPage/useViewReport';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { getQuantityButtonLabel } from '../../components/product/getQuantityButtonLabel';
import { isFrameNotIncludedNoteShown } from '../../components/product/isFrameNotIncludedNoteShown';
import { LastOrderDateBlock } from '../../components/product/LastOrderDateBlock';
import { PickerButton } from '../../components/product/PickerButton';
import { VIEW_PADDING } from '../../components/product/productPageStyles';
import { ShipmentPriceInfo } from '../../components/product/ShipmentPriceInfo';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useShopAnswer } from '../../components/useShopAnswer';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import {
  isApparelOrLaterTypeId,
  isBookTypeId,
  isPublicNonPersonalizedProductType,
  isSpreadDesignTypeId,
  isWallpaperTypeId,
} from '../../products/productTypePredicates';
import { fetchDesignFamilyList } from '../../services/catalogue/designFamilyRequests';
import { getThumbnail } from '../../services/catalogue/designPictures';
import { fetchPixleeContent, getSkuFromCategoryId } from '../../services/catalogue/pixlee';
import { preloadDesign } from '../../services/design/getPublicDesign';
import { useDispatch, useSelector } from '../../state/hooks';
import { mediaContentImages } from '../../state/pixlee';
import { ContentUspRow } from './components/ContentUspRow';
import { composeProductName } from './components/composeProductName';
import { DesignFamilyPreviewSwiper } from './components/DesignFamilyPreviewSwiper';
import { DesignInfoHeader } from './components/DesignInfoHeader';
import { OtherDesigns } from './components/OtherDesigns';
import { ProductDescriptionBlock } from './components/ProductDescriptionBlock';
import { ProductDetailsBlock } from './components/ProductDetailsBlock';
import { Subtotal } from './components/Subtotal';
import { getPagePreviews } from './getPagePreviews';
import { type FamilyPage, useFamilyPage } from './useFamilyPage';
import { usePersonalise } from './usePersonalise';
import { useRecentlyViewed } from './useRecentlyViewed';

/** What the shop writes of the design; clothes and later products have it with their variants. */
function useDescriptions({ categoryId, openedId, productTypeId }: FamilyPage) {
  const { result } = useShopAnswer(
    productTypeId && !isApparelOrLaterTypeId(productTypeId) ? `${categoryId}/${openedId}` : null,
    () => fetchDesignFamilyList(categoryId, String(openedId)),
  );
  return result?.designs?.[0]?.designDescriptions;
}

function describeNames({ content, design, productTypeId }: FamilyPage) {
  const own = design.designName as string | undefined;
  const isOwnFirst = own && !isPublicNonPersonalizedProductType(productTypeId);
  return {
    designName: (isOwnFirst ? own : (content?.designName ?? own)) ?? '',
    designAuthorName:
      content?.designAuthorName ?? (design.designAuthorName as string | undefined) ?? undefined,
  };
}

/** The page of a design: its pictures, colours, formats and finishes, and what it costs. */
export default function ViewDesignFamily({ route }: ScreenProps<'ViewDesignFamily'>) {
  const { params } = route;
  const dispatch = useDispatch();
  const { bottom } = useInsets();
  const page = useFamilyPage(params);
  const { categoryId, content, countryId, design, frames, productId, productTypeId, row } = page;
  const basket = useAddToBasket(page);
  const personalise = usePersonalise(page, params.isSelectMyPhotos);
  const lists = useFinishLists(true);
  const descriptions = useDescriptions(page);
  const categoryTitle = useCategoryTitle(categoryId, params.categoryName);
  const { designName, designAuthorName } = describeNames(page);
  const [shownModal, setShownModal] = useState<ModalFlag | null>(null);
  useViewReport(page, params);
  useRecentlyViewed(page, designName, designAuthorName);
  useScreenFrame({ tabBar: 'hidden' });

  const gallery = useSelector(mediaContentImages);
  const { variant } = page;
  const pictures = useMemo(
    () => getPagePreviews({ variant, design, frames, productTypeId }, gallery),
    [variant, design, frames, productTypeId, gallery],
  );

  const [listed] = page.family;
  const placeholder = listed && getThumbnail(listed);
  const familyId = Number((page.family[0]?.familyId as number | undefined) ?? 0);
  useEffect(() => {
    dispatch(fetchPixleeContent(getSkuFromCategoryId(categoryId, familyId)));
  }, [dispatch, categoryId, familyId]);

  const designKey = String(keyOf(design));
  const isSold = basket.isSold;
  useEffect(() => {
    if (productId && !isSold) preloadDesign(designKey);
  }, [designKey, productId, isSold]);

  const openOption = useCallback((next: ModalFlag | null) => setShownModal(next), []);

  if (page.search.isLoading) return <LoadingScreen />;
  if (page.search.hasFailed) {
    return (
      <OfflineBannerContainer isBelowHeader onConnect={page.retry}>
        <LoadFailed onRetry={page.retry} testID="view_design_family" />
      </OfflineBannerContainer>
    );
  }

  const named = {
    design: { ...design, posterBindingProductId: frames.chosenOption?.id } as CatalogueDesign,
    paperFormats: lists.paperFormats,
    prices: page.prices,
    activeSize: page.activeSize,
    activeColor: page.activeColor,
    activeFormat: page.activeFormat,
    activeOrientation: page.activeOrientation,
    activeProductType: page.activeProduct,
    isStudioSelection: page.isStudio,
  };
  const productLine = (page.isStudio && page.formatName) || composeProductName(named);
  const hasFoils = page.spotFinishes.length > 1;
  const isBook = isBookTypeId(productTypeId);
  const isWallpaper = isWallpaperTypeId(productTypeId);
  const { fromPrice } = params;
  const flags = (content ?? design) as Pick<
    NonNullable<typeof content>,
    'isShutterstockDesign' | 'isGettyImagesDesign'
  >;

  return (
    <OfflineBannerContainer isBelowHeader onConnect={page.retry}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: Math.max(30, bottom) }}
        testID="view_design_family.page"
      >
        <View testID="view_design_family.pictures">
          <DesignFamilyPreviewSwiper
            previews={pictures}
            spotFinishes={page.spotFinishes}
            currentBinding={frames.chosenOption}
            placeholder={placeholder}
          />
          {hasFoils && (
            <View style={styles.foil}>
              <FoilBadge spotFinishId={design.spotFinishId} size={2} />
            </View>
          )}
        </View>
        <OptionButtons page={page} lists={lists} onOpen={openOption} />
        <View style={styles.block}>
          {hasFoils && countryId !== 'DE' && (
            <ThemeText tiny color={colors.fontPrimaryLight3}>
              {tr('view_design_family.note_printed_in_another_country')}
            </ThemeText>
          )}
          {row && !isBook && !isSpreadDesignTypeId(productTypeId) && (
            <View style={styles.quantity}>
              <ThemeText base>{tr('common.quantity')}</ThemeText>
              <PickerButton
                title={getQuantityButtonLabel(row.q)}
                onPress={() => setShownModal('showQuantityModal')}
                testID="view_design_family.quantity"
              />
            </View>
          )}
          <Subtotal page={page} />
          {page.variantsState === 'failed' && (
            <RetryRow onRetry={page.retry} testID="view_design_family.retry" />
          )}
          {isSold ? (
            <ThemeButton
              upperCase
              title={
                isWallpaper
                  ? tr('view_design_family.add_to_basket_wallpaper')
                  : tr('view_design_family.add_to_basket')
              }
              disabled={!row || page.variantsState !== 'settled'}
              isLoading={basket.isAdding}
              onPress={basket.addToBasket}
              testID="view_design_family.add_to_basket"
            />
          ) : (
            <ThemeButton
              upperCase
              title={tr('view_design_family.personalize')}
              onPress={personalise}
              testID="view_design_family.personalize"
            />
          )}
        </View>
        <View style={styles.block}>
          <DesignInfoHeader
            productTypeId={productTypeId}
            categoryName={categoryTitle}
            designName={designName}
            designAuthorName={designAuthorName}
            isStudioSelectionDesign={page.isStudio}
            isShutterstockDesign={flags.isShutterstockDesign}
            isGettyImagesDesign={flags.isGettyImagesDesign}
          />
          {productLine ? (
            <ThemeText small color={colors.fontPrimaryLight3} testID="view_design_family.product">
              {productLine}
            </ThemeText>
          ) : null}
          {frames.chosenProduct?.name && frames.productId > 0 ? (
            <ThemeText small color={colors.fontPrimaryLight3}>
              {frames.chosenProduct.name}
            </ThemeText>
          ) : null}
          {isBook && fromPrice ? (
            <Price
              price={fromPrice.ipi}
              discountPrice={fromPrice.ip}
              currency={page.currency}
              showStar={countryId === 'DE'}
              maxCharactersBeforeSplit={20}
            />
          ) : null}
          <ShipmentPriceInfo data={page.shipped} />
          <ContentUspRow usps={content?.usps} />
          {page.variantsState === 'settled' &&
            !frames.bundle &&
            isFrameNotIncludedNoteShown(productTypeId, frames.options.length === 0) && (
              <ThemeText small bold>
                {tr('view_design_family.frame_not_included')}
              </ThemeText>
            )}
        </View>
        {productId ? <LastOrderDateBlock productId={productId} categoryId={categoryId} /> : null}
        <View style={styles.block}>
          <ProductDescriptionBlock
            design={{ productTypeId, designDescriptions: descriptions }}
            productDescription={content?.productDescription}
          />
          <ProductDetailsBlock content={content} />
        </View>
        {productId ? (
          <OtherDesigns
            openedId={page.openedId}
            categoryId={categoryId}
            design={design}
            productTypeId={productTypeId}
            currency={page.currency}
            prices={page.prices}
            similarDesigns={page.similarDesigns}
            isStudio={page.isStudio}
            isSelectMyPhotos={params.isSelectMyPhotos}
            categoryAnalyticsName={params.categoryAnalyticsName}
          />
        ) : null}
      </ScrollView>
      <OptionModals
        page={page}
        lists={lists}
        shownModal={shownModal}
        onOpen={openOption}
        description={composeProductName({ ...named, skipPosterBinding: true })}
      />
      <OrderFlow
        page={page}
        basket={basket}
        title={categoryTitle || designName}
        target="ViewDesignFamily"
        pictures={pictures}
      />
      {basket.isAdding && (
        <View style={styles.cover}>
          <LoadingScreen transparent />
        </View>
      )}
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  foil: { position: 'absolute', left: 0, bottom: 64 },
  block: { paddingHorizontal: VIEW_PADDING, paddingTop: 16, gap: 12 },
  quantity: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(255,255,255,.7)' },
});
