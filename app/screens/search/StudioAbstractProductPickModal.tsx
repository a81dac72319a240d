/*
 * Lets the user choose which product to make from a stock image, then opens the editor with it.
 * The image's products are fetched through useShopAnswer, and the selected one is worked out at
 * each render from the stored uid. Its picture, name, price and description fill the page below
 * and above a row of radio tiles. Pressing the edit button runs edit, which fetches the abstract
 * product and then dispatches the opening of the editor. Both waits can outlast the screen, so a
 * ref tells whether it is still shown.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { Price } from '../../common/price/Price';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useShopAnswer } from '../../components/useShopAnswer';
import { useStillShown } from '../../helpers/useStillShown';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { BMAlert } from '../../platform/alert';
import { isWallpaperTypeId } from '../../products/productTypePredicates';
import { describeFailure } from '../../services/api/describeFailure';
import { openEditorFromDesign } from '../../services/design/opening/openEditorFromDesign';
import { abstractProductGet } from '../../services/products/abstractProductGet';
import {
  type StockImageProduct,
  studioAbstractProductGet,
} from '../../services/search/searchRequests';
import { useDispatch } from '../../state/hooks';
import type { TextKey } from '../../translations/en-XX';

/**
 * The undefined in the type makes callers deal with slugs that have no label here.
 */
const LABELS: { [slug: string]: TextKey | undefined } = {
  'studio-selection-posters': 'common.poster',
  'studio-selection-canvas': 'common.canvas',
  'studio-selection-wallpapers': 'common.wallpaper',
};

/**
 * Returns undefined for a slug not in LABELS; the check on key keeps tr from being called without
 * one.
 */
const labelOf = ({ slug }: StockImageProduct) => {
  const key = LABELS[slug];
  return key && tr(key);
};

interface ProductTileProps {
  product: StockImageProduct;
  isChosen: boolean;
  onPress: () => void;
}

/**
 * For a product without a known label the tile shows no text, but screen readers still get its
 * name. The border is there on unchosen tiles too, in white, so choosing one changes a colour and
 * doesn't shift the picture.
 */
const ProductTile = ({ product, isChosen, onPress }: ProductTileProps) => (
  <Pressable
    role="radio"
    aria-checked={isChosen}
    accessibilityLabel={labelOf(product) ?? product.name}
    onPress={onPress}
    style={styles.tile}
  >
    <View style={[styles.tilePicture, isChosen && styles.chosen]}>
      {product.illustrationUrl ? (
        <PreloadableImage source={{ uri: product.illustrationUrl }} style={styles.tileImage} />
      ) : null}
    </View>
    <ThemeText tiny center>
      {labelOf(product)}
    </ThemeText>
  </Pressable>
);

export default function StudioAbstractProductPickModal({
  route,
}: ScreenProps<'StudioAbstractProductPickModal'>) {
  const { orientation, imageId } = route.params;
  const dispatch = useDispatch();
  const { width } = useWindowDimensions();
  const { bottom } = useInsets();
  // The string joins both values the request depends on, so another orientation or another image
  // gives another string.
  const { loading, result, retry } = useShopAnswer(`${orientation} ${imageId}`, () =>
    studioAbstractProductGet(orientation, imageId),
  );
  // Empty until there is a result, which lets the lookup below run on the first render.
  const products = result?.products ?? [];
  // The uid is kept rather than the product, so the choice is looked up again in whatever list is
  // present.
  const [chosenUid, setChosenUid] = useState<string>();
  // Covers the time from pressing edit until the editor has opened or the attempt has failed.
  const [isBusy, setIsBusy] = useState(false);
  // Falls back to the first product when nothing has been chosen or the chosen uid isn't in the
  // list. It is undefined just when the list is empty.
  const product = products.find(({ internalUid }) => internalUid === chosenUid) ?? products[0];

  useScreenFrame({ title: tr('choose_product_type'), tabBar: 'hidden' });

  // A ref and not a plain value: edit reads it after its waits, when a value captured at the press
  // would be out of date.
  const isShown = useStillShown();

  // The busy flag swaps the page for the loading screen, which also takes the edit button away, so
  // a second press can't start another opening meanwhile.
  async function edit({ internalUid, productId }: StockImageProduct) {
    setIsBusy(true);
    try {
      const { abstractProduct } = await abstractProductGet(productId);
      // The user may have left during the request; then the editor must not open over wherever
      // they are now. The finally block still runs after this return.
      if (!isShown.current) return;
      await dispatch(
        openEditorFromDesign({
          internalUid,
          productId: Number(productId),
          abstractProduct,
          image: { source: 'gettyimages', imageId },
          // Passed as a function so that the opening can ask again at a later moment, not just
          // learn the state at dispatch.
          isAwaited: () => isShown.current,
        }),
      );
    } catch (failure) {
      // Failures of the request and of the dispatched opening both land here. Once the screen is
      // gone, no alert appears.
      if (isShown.current) BMAlert(describeFailure(failure));
    } finally {
      // Runs after success, failure and the early return alike, so coming back to this screen
      // shows the products and not the loading view.
      setIsBusy(false);
    }
  }

  // Finished loading without a product means a failed request or an empty list, and both offer a
  // retry. This check comes first, because the next one would show the loading screen for a
  // missing product without end.
  function drawPage() {
    if (!loading && !product) {
      return <LoadFailed onRetry={retry} testID="stock_image_products" />;
    }
    if (isBusy || !product) return <LoadingScreen />;
    // The picture is a square that follows the window: a width of 390 gives sides of 258. The
    // tiles below compare by identity, which works because product is taken from the same array.
    const size = width - 132;
    const { initialPrice, finalPrice } = product;
    return (
      <>
        <ScrollView contentContainerStyle={styles.page}>
          <View style={[styles.illustration, { width: size, height: size }]}>
            {product.illustrationUrl ? (
              <PreloadableImage source={{ uri: product.illustrationUrl }} style={styles.fill} />
            ) : null}
          </View>
          <ScrollView
            horizontal
            role="radiogroup"
            aria-label={tr('choose_product_type')}
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={styles.tiles}
          >
            {products.map((each) => (
              <ProductTile
                key={each.internalUid}
                product={each}
                isChosen={each === product}
                onPress={() => setChosenUid(each.internalUid)}
              />
            ))}
          </ScrollView>
          <View style={styles.about}>
            <ThemeText base bold role="heading" style={styles.name}>
              {product.name}
            </ThemeText>
            <Price
              price={initialPrice.value}
              discountPrice={finalPrice.value}
              currency={finalPrice.currency}
              isPriceBySquare={isWallpaperTypeId(product.productTypeId)}
              size="small"
            />
            <ThemeText small style={styles.description}>
              {product.description}
            </ThemeText>
          </View>
        </ScrollView>
        <View style={[styles.bottom, { paddingBottom: Math.max(10, bottom) }]}>
          <ThemeButton
            title={tr('common.edit')}
            onPress={() => edit(product)}
            buttonStyle={styles.edit}
            testID="stock_image_products.edit"
          />
        </View>
      </>
    );
  }

  return <OfflineBannerContainer isBelowHeader>{drawPage()}</OfflineBannerContainer>;
}

/**
 * The tile picture is 80 wide with a border of 2 on both sides, which leaves the 76 used for
 * tileImage; change these together.
 */
const styles = StyleSheet.create({
  page: { paddingVertical: 20 },
  illustration: { alignSelf: 'center' },
  fill: { width: '100%', height: '100%' },
  tiles: { gap: 12, paddingHorizontal: 20, paddingTop: 20 },
  tile: { minWidth: 80, gap: 4, alignItems: 'center' },
  tilePicture: {
    width: 80,
    height: 80,
    borderWidth: 2,
    borderColor: colors.white,
    backgroundColor: colors.white,
  },
  chosen: { borderColor: colors.grey3 },
  tileImage: { width: 76, height: 76 },
  about: { gap: 4, padding: 20 },
  name: { textTransform: 'uppercase' },
  description: { marginTop: 8 },
  bottom: { paddingTop: 10, paddingHorizontal: 20 },
  edit: { backgroundColor: colors.black, borderColor: colors.black },
});
