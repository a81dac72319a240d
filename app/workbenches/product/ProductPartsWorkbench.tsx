/*
 * Lays the building blocks of a product page out on one scrolling page, filled with the answers of
 * the shop for one category. load fetches the families, their prices and the abstract product page
 * of the first design; Parts waits for the store and that answer, then hands pieces of them to the
 * samples. The modals share one state, open, which names the one that shows, while quantity, frame
 * and chosen variant are kept beside it and passed to whichever sample needs them. A navigation
 * container with a single screen surrounds it all.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { ThemeText } from '../../common/theme/ThemeText';
import { useAnswer } from '../../common/useAnswer';
import { AbstractFramesPicker } from '../../components/product/AbstractFramesPicker';
import { AttributeSelector } from '../../components/product/AttributeSelector';
import { BmPlusDiscountTag } from '../../components/product/BmPlusDiscountTag';
import { BmPlusFreeShippingNote } from '../../components/product/BmPlusFreeShippingNote';
import { ContentUspRow } from '../../components/product/ContentUspRow';
import { DesignFamilyList } from '../../components/product/DesignFamilyList';
import { DesignInfoHeader } from '../../components/product/DesignInfoHeader';
import { DesignSummary } from '../../components/product/DesignSummary';
import { DesignTitleBlock } from '../../components/product/DesignTitleBlock';
import { getQuantityButtonLabel } from '../../components/product/getQuantityButtonLabel';
import { LastOrderDateBlock } from '../../components/product/LastOrderDateBlock';
import { LastOrderDateInfo } from '../../components/product/LastOrderDateInfo';
import { NotebookPatternItem } from '../../components/product/NotebookPatternItem';
import { OptionPickerButton } from '../../components/product/OptionPickerButton';
import { OptionSelectorButton } from '../../components/product/OptionSelectorButton';
import { PickerButton } from '../../components/product/PickerButton';
import { ProductDescriptionBlock } from '../../components/product/ProductDescriptionBlock';
import { ProductDetailsBlock } from '../../components/product/ProductDetailsBlock';
import { ProductPreviewSwiper } from '../../components/product/ProductPreviewSwiper';
import { QuantityModal } from '../../components/product/QuantityModal';
import { ReadyToHangModal } from '../../components/product/ReadyToHangModal';
import { RelatedPostersModal } from '../../components/product/RelatedPostersModal';
import {
  RelatedProductsBlock,
  useRelatedProducts,
} from '../../components/product/RelatedProductsBlock';
import { ShipmentPriceInfo } from '../../components/product/ShipmentPriceInfo';
import { SizeSelectorButton } from '../../components/product/SizeSelectorButton';
import { UspIconList } from '../../components/product/UspIconList';
import { getCountry } from '../../localisation/locale';
import { getAbstractBundleGroup } from '../../products/abstractProductItems';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { ProductTypeGroup } from '../../products/ProductType';
import { getEndPrices, getPrices } from '../../services/catalogue/cataloguePrices';
import { getCategoryData } from '../../services/catalogue/categoryData';
import { getPreviews } from '../../services/catalogue/designPictures';
import { abstractProductPageGet } from '../../services/studio/studioRequests';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector } from '../../state/hooks';
import { OTHERS_ALSO_BOUGHT_SLOT } from '../../state/relatedProducts';

/**
 * Read once while the module loads, so every render sees the same query. Where there is no global
 * location, the optional chaining keeps the module from throwing at import.
 */
const query = new URLSearchParams(globalThis.location?.search ?? '');
/**
 * The fallback counts only when the parameter is missing: categoryId=12 gives 12, and an address
 * without it gives 2941.
 */
const categoryId = Number(query.get('categoryId') ?? 2941);

/**
 * The requests run one after another because the later ones need the families from the first. When
 * one of them fails the whole promise rejects, so Parts never has to deal with a half-filled
 * result.
 */
async function load() {
  const { families } = await getCategoryData(categoryId, 1);
  // The first design of the first family is the one that the whole page is about. The assertion
  // checks nothing at run time: a category without families throws here, and load rejects.
  const design = families[0]![0] as CatalogueDesign;
  // Eight families cover all that is shown below: family 0 with the design itself, 1 to 5 in the
  // family list and 1 to 7 in the modal of related posters. Whoever lengthens those slices has to
  // ask for more prices here too.
  const prices = await getPrices(families.slice(0, 8), categoryId);
  const page = await abstractProductPageGet(categoryId, String(design.designId));
  return { families, design, prices, page };
}

/**
 * Puts a small grey caption above a group of samples and indents them; what stands outside a Row
 * gets no side padding from this page.
 */
const Row = ({ name, children }: { name: string; children: ReactNode }) => (
  <View style={styles.sample}>
    <ThemeText tiny style={styles.name}>
      {name}
    </ThemeText>
    {children}
  </View>
);

/**
 * A component of its own because its hook needs a design. Parts has one only after its early
 * return, and a hook called there would break React's fixed order of hooks.
 */
function Related({ design }: { design: CatalogueDesign }) {
  const { result } = useRelatedProducts(categoryId, design.designId, OTHERS_ALSO_BOUGHT_SLOT);
  // The same slot constant goes into the request and into the block, so the items are shown under
  // the type they were asked for.
  const slot = { productType: OTHERS_ALSO_BOUGHT_SLOT, items: result };
  return <RelatedProductsBlock {...slot} categoryId={categoryId} design={design} />;
}

function Parts() {
  const isReady = useSelector((state) => state.global.isStoreLoaded);
  // The key is null until the store is loaded and 'all' from then on. One constant is enough,
  // since load depends on nothing but categoryId, which is fixed for the life of the module.
  const { result, error } = useAnswer(isReady ? 'all' : null, load);
  const currency = useSelector(cartCurrencySelector);
  // Each modal compares this with its own word, such as 'quantity' or 'hang', so opening one hides
  // another and two can't show at once.
  const [open, setOpen] = useState('');
  // Shared by the button's label, the shipment price and the modal, so a choice in the modal shows
  // in all three.
  const [quantity, setQuantity] = useState(1);
  const [frame, setFrame] = useState(0);
  // Only the uid is kept; the variant itself is looked up in the current answer on each render, so
  // no stale copy of a product stays in the state.
  const [chosen, setChosen] = useState<string>();
  // Preselects the first variant once the answer is there. Effects run after rendering, so the
  // first render with a result has no variant yet and leaves the attribute row out. A result with
  // a new identity would set the choice back to the first item.
  useEffect(() => {
    if (result)
      setChosen(result.page?.designAbstractProduct.designProductItems[0]?.product.internalUid);
  }, [result]);
  // Has to stay below the hooks and above whatever reads the result. An Error turns into '{}' as
  // JSON, since its message is not enumerable, so its text is appended; a plain object is the
  // other way round, readable as JSON but only '[object Object]' as text.
  if (!result) return <ThemeText>{error ? JSON.stringify(error) + String(error) : '…'}</ThemeText>;

  const { design, families, prices, page } = result;
  // The end prices serve twice: as the quantities offered in the modal, and with their first entry
  // as the price in the summary.
  const rows = getEndPrices(prices, design.productId);
  // Without a page this is an empty list; then no variant is found and the attribute row stays
  // away.
  const variants =
    page?.designAbstractProduct.designProductItems.map(({ product }) => product) ?? [];
  // A variant can only come from the items of the page, so wherever one is found, page exists too.
  // The assertions on page in the attribute row rely on this.
  const variant = variants.find(({ internalUid }) => internalUid === chosen);
  // Worked out anew on each render, so the frames on offer follow the variant chosen in the
  // attribute row.
  const group = getAbstractBundleGroup(ProductTypeGroup.PosterBinding, variant);
  const country = getCountry();
  // Also given to samples whose press has nothing to do here, such as the author's name and the
  // notebook patterns; with no modal open it changes nothing.
  const close = () => setOpen('');
  // The origin in front makes the address absolute: 'beach' becomes the origin followed by
  // /s/photos/beach.jpg?w=80. The same three entries go to both the row and the list, so the two
  // can be compared.
  const usps = ['friends', 'beach', 'lemons'].map((photo) => ({
    icon: `${location.origin}/s/photos/${photo}.jpg?w=80`,
    text: 'Printed on paper from good forests',
  }));
  // Drawn twice below, once as it is and once with isHigherDiscountApplied added, to have both
  // states of the tag side by side.
  const discount = { campaign: { value: 35 }, isBmPlusMember: true };
  // Spread into the summary on the page and into the modal of related posters, so a change here
  // reaches both. In the modal the spread comes first, and a prop written after it would win over
  // a field of the same name.
  const summary = {
    previewUri: String(getPreviews(design)[0]),
    title: String(design.designName),
    subtitle: '30 × 40 cm',
    price: rows[0],
    currency,
    countryId: country,
    shipmentPrice: { shipmentPriceWithDiscount: 4.95 },
    onClose: close,
  };
  // The modals stand at the end and stay in the tree; a flag tells each whether to show. Both
  // lists of families start at index 1, because index 0 holds the design that the page is already
  // about.
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={{ height: 440 }}>
        <ProductPreviewSwiper previews={getPreviews(design)} />
      </View>
      <View style={styles.buttons}>
        <SizeSelectorButton item={{ name: '30x40' }} onPress={() => setOpen('sizes')} />
        <OptionSelectorButton
          item={{ name: query.get('format') ?? 'A4' }}
          title="view_design_family.format"
          onPress={() => setOpen('sizes')}
        />
        <OptionPickerButton
          titleKey="view_design_family.frames"
          source={ICONS.thicknessIcon}
          onPress={() => setOpen('frames')}
        />
      </View>
      <Row name="titles">
        <DesignTitleBlock
          productTypeId={design.productTypeId}
          categoryName="Posters"
          designName={String(design.designName)}
          designAuthorName="Ana Silva"
          isStudioSelectionDesign
          onAuthorNamePress={close}
        />
        <DesignInfoHeader
          productTypeId={design.productTypeId}
          categoryName="Posters"
          designName={String(design.designName)}
          designAuthorName="Ana Silva"
          isShutterstockDesign
        />
      </Row>
      <Row name="quantity">
        <PickerButton
          title={getQuantityButtonLabel(quantity)}
          onPress={() => setOpen('quantity')}
        />
      </Row>
      <Row name="shipment">
        <ShipmentPriceInfo
          data={{ categoryId, productId: design.productId, countryId: country, currency, quantity }}
        />
        <BmPlusFreeShippingNote />
        <BmPlusDiscountTag bmPlusHigherDiscount={discount} />
        <BmPlusDiscountTag bmPlusHigherDiscount={{ ...discount, isHigherDiscountApplied: true }} />
      </Row>
      <Row name="Christmas">
        {[0, 1, 2].map((status) => (
          <View key={status}>
            <LastOrderDateInfo lastOrderDateStatus={status} />
            <LastOrderDateInfo lastOrderDateStatus={status} isColorful />
          </View>
        ))}
        <LastOrderDateBlock productId={design.productId} categoryId={categoryId} isMarginDisabled />
        <LastOrderDateBlock
          productId={design.productId}
          categoryId={categoryId}
          isMarginDisabled
          fromStudioSelection
        />
      </Row>
      <Row name="selling points">
        <ContentUspRow usps={usps} />
        <UspIconList usps={usps} />
      </Row>
      <Row name="texts">
        <ProductDescriptionBlock design={{ productTypeId: 84 }} />
        <ProductDetailsBlock
          content={{
            productDetails: '<p>Heavy <b>matte</b> paper, 200 g.</p>',
            productDetailsPopup: '<h3>Paper</h3><ul><li>200 g</li><li>Matte</li></ul>',
          }}
        />
      </Row>
      <Row name="patterns">
        <View style={{ flexDirection: 'row' }}>
          {['lined', 'plain', 'dotted'].map((pattern) => (
            <NotebookPatternItem
              key={pattern}
              pattern={pattern}
              selected={pattern === 'plain'}
              onPress={close}
            />
          ))}
        </View>
      </Row>
      {variant ? (
        <Row name="attribute">
          <AttributeSelector
            attribute={page!.designAbstractProduct.productPageSelectors[0]!.typeName}
            products={variants}
            abstractProduct={{ ...page!.designAbstractProduct, products: variants, categoryId }}
            product={variant}
            onSelect={({ internalUid }) => setChosen(internalUid)}
            isProductPage
          />
        </Row>
      ) : null}
      <DesignSummary {...summary} />
      <ThemeText onPress={() => setOpen('hang')}>Ready to hang</ThemeText>
      <ThemeText onPress={() => setOpen('related')}>Related posters</ThemeText>
      <Related design={design} />
      <DesignFamilyList
        design={design}
        list={families.slice(1, 6)}
        prices={prices}
        currency={currency}
        showPrices
        categoryId={categoryId}
        testIDPrefix="list"
      />
      <AbstractFramesPicker
        isVisible={open === 'frames'}
        bundleGroup={group}
        currentBindingProductId={frame}
        onSelectBinding={setFrame}
        onPress={close}
      />
      <QuantityModal
        visible={open === 'quantity'}
        quantities={rows}
        selectedQuantity={quantity}
        onSelect={setQuantity}
        currency={currency}
        onRequestClose={close}
      />
      <ReadyToHangModal isVisible={open === 'hang'} dismissAction={close} />
      <RelatedPostersModal
        {...summary}
        isVisible={open === 'related'}
        categoryId={categoryId}
        productId={design.productId}
        relatedItemsTitle="Complete your picture wall"
        relatedPosters={families.slice(1, 8)}
        prices={prices.product}
        online
        onDoNotShowAgainButtonPress={close}
      />
    </ScrollView>
  );
}

/**
 * Made once at module level: a navigator created while rendering would be a new component type
 * each time, and React would remount the screen and lose its state.
 */
const Stack = createNativeStackNavigator<{ Parts: undefined }>();

/** What the pages of products are made of, with the shop's own designs: `/product?categoryId=…`. */
export const ProductPartsWorkbench = () => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Parts" component={Parts} />
    </Stack.Navigator>
  </NavigationContainer>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  content: { gap: 16, paddingBottom: 60 },
  buttons: { flexDirection: 'row', justifyContent: 'center' },
  sample: { paddingHorizontal: 20, gap: 8 },
  name: { color: '#999' },
});
