/*
 * Builds the page of one design out of a shared page object and hands it to the common design
 * screen. The route parameters go into the family hook, whose result then feeds the pictures,
 * descriptions, view report and recently viewed list, so those hooks have to run after it. The
 * common screen receives the carousel, the title and the scrolling frame as pieces to place, with
 * the texts and other designs as its children. Choices such as foil or format are read from the
 * page object, and no second copy is kept here.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { useCategoryTitle } from '../../components/catalogue/useCategoryTitle';
import { DesignPageScreen } from '../../components/designPage/DesignPageScreen';
import type { DesignPage } from '../../components/designPage/useDesignPage';
import { usePagePictures } from '../../components/designPage/usePagePictures';
import { useRecentlyViewed } from '../../components/designPage/useRecentlyViewed';
import { useViewReport } from '../../components/designPage/useViewReport';
import { VIEW_PADDING } from '../../components/product/productPageStyles';
import type { UspIconListProps } from '../../components/product/UspIconList';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useShopAnswer } from '../../components/useShopAnswer';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { isApparelOrLaterTypeId } from '../../products/productTypePredicates';
import { fetchDesignFamilyList } from '../../services/catalogue/designFamilyRequests';
import { getThumbnail } from '../../services/catalogue/designPictures';
import { DesignFamilyPreviewSwiper } from './components/DesignFamilyPreviewSwiper';
import { DesignInfoHeader } from './components/DesignInfoHeader';
import { OtherDesigns } from './components/OtherDesigns';
import { ProductDescriptionBlock } from './components/ProductDescriptionBlock';
import { ProductDetailsBlock } from './components/ProductDetailsBlock';
import { isForWalls } from './isForWalls';
import { useFamilyPage } from './useFamilyPage';

/** Selling points side by side. */
const ContentUspRow = ({ usps }: UspIconListProps) =>
  usps?.length ? (
    <View style={styles.row}>
      {usps.map(({ icon, text }, index) => (
        <View key={index} style={styles.item}>
          <PreloadableImage source={{ uri: icon }} style={styles.icon} resizeMode="contain" />
          <ThemeText tiny bold center>
            {text}
          </ThemeText>
        </View>
      ))}
    </View>
  ) : null;

/** What the shop writes of the design; clothes and later products have it with their variants. */
function useDescriptions({ categoryId, openedId, productTypeId }: DesignPage) {
  // The key is null while the product type is unknown and for clothes and later types. For the
  // rest it joins category and opened design, so category 12 with design 5 gives "12/5".
  const { result } = useShopAnswer(
    productTypeId && !isApparelOrLaterTypeId(productTypeId) ? `${categoryId}/${openedId}` : null,
    () => fetchDesignFamilyList(categoryId, String(openedId)),
  );
  // Only the first design of the answer is read. A missing answer or an empty list ends as
  // undefined, which the description block gets in place of texts.
  return result?.designs?.[0]?.designDescriptions;
}

/** A design that its category lists, to buy as it is or to make one's own. */
export default function ViewDesignFamily({ route: { params } }: ScreenProps<'ViewDesignFamily'>) {
  const { bottom } = useInsets();
  // Everything below reads from this one object, so carousel, title, prices and suggestions speak
  // of the same chosen design.
  const page = useFamilyPage(params);
  const { categoryId, content, productId, productTypeId } = page;
  // Undefined when the family is empty, as for a design that could not be found; the uses below
  // allow for that.
  const [listed] = page.family;
  // Without a listed design the family id falls back to 0, since the hook is called on every
  // render and needs a number.
  const pictures = usePagePictures(page, Number(listed?.familyId ?? 0));
  const descriptions = useDescriptions(page);
  // The name from the route is passed along with the id, and the result serves both the screen and
  // its heading.
  const categoryTitle = useCategoryTitle(categoryId, params.categoryName);
  useViewReport(page, params);
  // Of a personalised design, each format is another one.
  useRecentlyViewed(page, isForWalls(page), 'thumbnail');
  useScreenFrame({ tabBar: 'hidden' });

  // Inside renderPage, content means what the common screen lays out and hides the shop's content
  // of the same name, which the children use. The bottom padding is the larger of 30 and the
  // inset: an inset of 34 gives 34, one of 0 gives 30. The other designs are left out until a
  // product id is known, so their requests wait for it too. The carousel name falls back from the
  // page's design name to the design's own, then to an empty string.
  return (
    <DesignPageScreen
      page={page}
      target="ViewDesignFamily"
      pictures={pictures}
      categoryTitle={categoryTitle}
      fromPrice={params.fromPrice}
      carousel={
        <DesignFamilyPreviewSwiper
          previews={pictures}
          name={page.designName || String(page.design.name ?? '')}
          spotFinishes={page.spotFinishes}
          currentBinding={page.frames.chosenOption}
          placeholder={listed && getThumbnail(listed)}
        />
      }
      renderPage={(top, content) => (
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: Math.max(30, bottom) }}
          testID="view_design_family.page"
        >
          {top}
          {content}
        </ScrollView>
      )}
      title={
        <DesignInfoHeader
          {...page.author}
          productTypeId={productTypeId}
          categoryName={categoryTitle}
          designName={page.designName}
          isStudioSelectionDesign={page.isStudio}
        />
      }
      isSelectMyPhotos={params.isSelectMyPhotos}
    >
      <View style={styles.block}>
        <ContentUspRow usps={content?.usps} />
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
          design={page.design}
          productTypeId={productTypeId}
          currency={page.currency}
          prices={page.prices}
          similarDesigns={page.similarDesigns}
          isStudio={page.isStudio}
          isSelectMyPhotos={params.isSelectMyPhotos}
          categoryAnalyticsName={params.categoryAnalyticsName}
        />
      ) : null}
    </DesignPageScreen>
  );
}

/**
 * Items start at 100 wide and grow to fill their line: in a row 320 wide three fit and share the
 * spare 20, while a fourth wraps and takes a line alone.
 */
const styles = StyleSheet.create({
  block: { paddingHorizontal: VIEW_PADDING, paddingTop: 16, gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly', rowGap: 16 },
  item: { flexGrow: 1, flexBasis: 100, alignItems: 'center', gap: 8 },
  icon: { width: 34, height: 34 },
});
