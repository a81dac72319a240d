/*
 * Shows the formats a design can have as a row of tiles, and changes the design when another one
 * is pressed. The formats are fetched first, and their product ids then form the key under which
 * the prices are asked for. Which tile is selected comes from the product id in the store, and the
 * price shown on each follows the ordered quantity.
 */
import { Image, StyleSheet, View } from 'react-native';
import { keepSizes } from '../../../common/keepSizes';
import { HorizontalItemList } from '../../../common/lists/HorizontalItemList';
import { LoadingScreen } from '../../../common/loading/LoadingScreen';
import { namesOf } from '../../../common/namesOf';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { FormatOptionPrice } from '../../../components/product/FormatOptionPrice';
import { getFormatTitle, getMugImage } from '../../../components/product/mugFormats';
import { usePriceAnswer } from '../../../components/usePriceAnswer';
import { useShopAnswer } from '../../../components/useShopAnswer';
import type { PaperFormatRecord } from '../../../products/paperFormats';
import { isMugTypeId, productTypeFromTypeId } from '../../../products/productTypePredicates';
import { changeDesignFormat } from '../../../services/design/variants/changeDesignFormat';
import { getPaperFormatForProductType } from '../../../services/paperFormats/getPaperFormat';
import { getPriceLists, priceRowOf } from '../../../services/prices/priceLists';
import { orderQuantitySelector } from '../../../state/designOptionSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';

/**
 * A tile and the gap to its left make up the width of one item, 110 + 10 = 120. The tile's style
 * uses the same two numbers, so they have to change together.
 */
const TILE = 110;
const GAP = 10;
const HEIGHT = 170;
const PICTURE = { width: 80, height: 64 };

/** The formats to which a design can change: the others of its product, and for a mug all mugs. */
async function fetchFormats(productTypeId: number) {
  // No answer counts as no formats. Only those of the very same product type pass the filter,
  // except for a mug, where all that came back do.
  const formats = await getPaperFormatForProductType(productTypeFromTypeId(productTypeId));
  return Object.values(formats ?? {}).filter(
    (format) => isMugTypeId(productTypeId) || format.productTypeId === productTypeId,
  );
}

function FormatPicture({ format }: { format: PaperFormatRecord }) {
  // A mug is shown by its picture; only formats without one are drawn as a shape.
  const mug = getMugImage(format);
  if (mug) return <Image source={mug} style={PICTURE} resizeMode="contain" />;
  const { visibleWidth: width, visibleHeight: height } = format;
  // The smaller of the two ratios fits the shape into the picture and keeps its proportions. A
  // format of 160 by 64 gives 0.5 and 1, so it is drawn at 0.5 as 80 by 32. Small formats are
  // enlarged in the same way.
  const scale = Math.min(PICTURE.width / width, PICTURE.height / height);
  return (
    <View style={styles.picture}>
      <View style={[styles.shape, { width: width * scale, height: height * scale }]} />
    </View>
  );
}

export function FormatTray() {
  const dispatch = useDispatch();
  const productTypeId = useSelector(({ designStructure }) => designStructure.productTypeId);
  // Made a number because it is compared by === with the formats' ids; a string would match none,
  // and no tile would be selected.
  const productId = useSelector(({ designStructure }) => Number(designStructure.productId));
  const quantity = useSelector(orderQuantitySelector);
  // Mugs of both kinds are offered together.
  const key = isMugTypeId(productTypeId) ? 'mugs' : String(productTypeId);
  // Until there is an answer the list is empty, which the early return below relies on.
  const { result: formats = [], loading } = useShopAnswer(key, () => fetchFormats(productTypeId!));
  const ids = formats.map((format) => format.productId);
  // The joined ids are the key, such as "11,12", so another set of formats has another key. With
  // no formats it is null, as formats[0]! needs at least one. The category of the first format is
  // used for all of them.
  const { result: prices } = usePriceAnswer(ids.length > 0 ? ids.join() : null, () =>
    getPriceLists(formats[0]!.categoryId, ids),
  );
  // The empty tray is as high as the full one, so its height does not change when the formats
  // arrive. If there are none after loading, it just stays blank.
  if (formats.length === 0) {
    return <View style={styles.tray}>{loading && <LoadingScreen transparent />}</View>;
  }
  // The tiles can be there before their prices: until those arrive, priceRowOf is given undefined
  // in place of a product. Pressing the selected tile dispatches nothing.
  return (
    <HorizontalItemList
      items={formats.map((format) => ({ format, selected: format.productId === productId }))}
      extraData={prices}
      itemWidth={TILE + GAP}
      height={HEIGHT}
      renderItem={({ item: { format, selected } }) => (
        <TouchableOpacity
          role="radio"
          aria-checked={selected}
          {...namesOf('format.tray.', getFormatTitle(format))}
          onPress={() => !selected && dispatch(changeDesignFormat(format))}
          style={[styles.tile, selected && styles.selected]}
        >
          <FormatPicture format={format} />
          <ThemeText tiny center>
            {keepSizes(getFormatTitle(format))}
          </ThemeText>
          <FormatOptionPrice
            qtyPrice={priceRowOf(
              prices?.find((product) => product.productId === format.productId),
              quantity,
            )}
          />
        </TouchableOpacity>
      )}
    />
  );
}

const styles = StyleSheet.create({
  tray: { height: HEIGHT, backgroundColor: colors.white },
  tile: {
    width: TILE,
    minHeight: HEIGHT - 15,
    marginLeft: GAP,
    marginTop: 5,
    padding: 6,
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.grayD6,
    borderRadius: 4,
  },
  selected: { borderColor: colors.selectedBorder, backgroundColor: colors.lightBlue2 },
  picture: { ...PICTURE, alignItems: 'center', justifyContent: 'center' },
  shape: { borderWidth: 1, borderColor: colors.grey89, backgroundColor: colors.grayf0 },
});
