/*
 * Draws the preview of a product as a row of pages to swipe through, with dots below. The pages
 * come from one of three sources: the pictures passed in, three sides of a mug with the design
 * laid onto a background picture, or the plain page for a product that is not a mug. The pager and
 * the dots share one index, which is held here. The design is read from the store, while loading,
 * failure and the press to edit go back to the caller through its callbacks.
 */
import { memo, useState } from 'react';
import {
  Image,
  type LayoutRectangle,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { DesignPageView } from '../../../canvas/page/DesignPageView';
import { getPageSize } from '../../../canvas/page/getPageSize';
import { Pager } from '../../../common/pager/Pager';
import { colors } from '../../../common/theme/colors';
import { HUNG_PAGE } from '../../../components/preview/HungPage';
import { PaginationDots } from '../../../components/preview/PaginationDots';
import { PreviewPage } from '../../../components/preview/PreviewPage';
import { Zoomable } from '../../../components/preview/Zoomable';
import { tr } from '../../../localisation/tr';
import { isMugTypeId } from '../../../products/productTypePredicates';
import { type DesignPreview, designPreviewUpdatedAtSelector } from '../../../state/designPreview';
import {
  formatSelector,
  pagesSelector,
  productTypeIdSelector,
} from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import {
  getPageOffset,
  isForLeftHand,
  leftHandPreviews,
  MUG_PICTURE,
  MugPreviewViewType,
  previewPositions,
  rightHandPreviews,
} from '../mugViews';
import { EditHint } from './EditHint';
import { ServerPreviewImage } from './ServerPreviewImage';

const PICTURES = {
  [MugPreviewViewType.HandleLeft]: require('../../../../image/mug/preview_background/handleLeft.png'),
  [MugPreviewViewType.Middle]: require('../../../../image/mug/preview_background/middle.png'),
  [MugPreviewViewType.HandleRight]: require('../../../../image/mug/preview_background/handleRight.png'),
};

interface MugSideViewProps {
  type: MugPreviewViewType;
  /** Of the screen, and so of the picture. */
  width: number;
  isEditable: boolean;
  isEditButtonHidden: boolean;
  onPressEdit: () => void;
}

const MugSideView = memo(
  ({ type, width, isEditable, isEditButtonHidden, onPressEdit }: MugSideViewProps) => {
    // Both selectors stand before the early return below, since hooks must run in the same order
    // on each render.
    const page = useSelector((state) => pagesSelector(state)[0]);
    const productTypeId = useSelector(
      (state) => formatSelector(state)?.formatObject?.product_type_id,
    );
    if (!page) return null;

    // The positions were measured on a picture 370 wide, so one factor scales them all. On a
    // screen 740 wide it is 2, which puts the body of HandleLeft at left 208 and top 98, with a
    // size of 434 by 490.
    const scale = width / MUG_PICTURE.width;
    const at = previewPositions[type];
    const body = { width: at.width * scale, height: at.height * scale };
    const size = getPageSize(page, { productTypeId });
    // The page fills the height of the body and keeps its own proportions, so it can be wider than
    // the body, which cuts off the rest. A page twice as wide as high becomes 490 wide at a body
    // height of 245. In the Middle, with a body 216 wide, getPageOffset then gives 0.5 * (216 -
    // 490) = -137, which centres it.
    const pageWidth = (body.height * size.width) / size.height;
    const picture = { width, height: MUG_PICTURE.height * scale };
    return (
      <Pressable
        role="button"
        aria-label={tr('card_preview.tap_to_edit')}
        disabled={!isEditable}
        onPress={onPressEdit}
        style={picture}
      >
        <Image source={PICTURES[type]} style={picture} />
        <View
          testID={`mug_side.${type}`}
          style={[styles.body, body, { left: at.left * scale, top: at.top * scale }]}
        >
          <View style={{ width: pageWidth, left: getPageOffset(type, pageWidth, body.width) }}>
            <DesignPageView
              {...HUNG_PAGE}
              nativeID="designEditorPage"
              productTypeId={productTypeId}
              pageData={page}
              width={pageWidth}
              height={body.height}
            />
          </View>
        </View>
        <Image source={PICTURES[type]} style={[picture, styles.light]} />
        {!isEditButtonHidden && <EditHint bottom={15} />}
      </Pressable>
    );
  },
);

interface FlatSideProps {
  isEditable: boolean;
  onPressEdit: () => void;
}

/** The page by itself, of products of which the app has no picture. */
function FlatSide({ isEditable, onPressEdit }: FlatSideProps) {
  const [space, setSpace] = useState<LayoutRectangle>();
  // Zoomable reports the zoom and PreviewPage has to know of it, so the state lives in their
  // common parent.
  const [isZoomed, setIsZoomed] = useState(false);
  return (
    <View style={styles.whole} onLayout={({ nativeEvent }) => setSpace(nativeEvent.layout)}>
      {space && (
        <Zoomable onZoomStateChange={({ nativeEvent }) => setIsZoomed(nativeEvent.isZoomed)}>
          <PreviewPage
            pageIndex={0}
            width={space.width}
            height={space.height}
            isReadOnly={!isEditable}
            isZoomed={isZoomed}
            onEdit={onPressEdit}
            onIssuePress={onPressEdit}
          />
        </Zoomable>
      )}
    </View>
  );
}

interface MugPreview2DProps {
  /** The shop's pictures. Without any the app draws the design itself. */
  pictures: readonly DesignPreview[];
  isEditable: boolean;
  onPressEdit: () => void;
  /** The first picture is there. */
  onLoad: () => void;
  onError: () => void;
  style?: StyleProp<ViewStyle>;
}

export function MugPreview2D({
  pictures,
  isEditable,
  onPressEdit,
  onLoad,
  onError,
  style,
}: MugPreview2DProps) {
  const { width } = useWindowDimensions();
  // What the pager or the dots last chose. It can lie past the end once the items change, so
  // drawing goes by the limited index below.
  const [shown, setShown] = useState(0);
  const updatedAt = useSelector(designPreviewUpdatedAtSelector);
  const isMug = useSelector((state) => isMugTypeId(productTypeIdSelector(state)));
  const isLeftHanded = useSelector((state) => isForLeftHand(pagesSelector(state)[0]));
  const ways = { isEditable, onPressEdit };

  function drawItems() {
    if (pictures.length > 0) {
      // The time in the key mounts the pictures anew when a new set arrives, so the first one
      // reports its loading again. Only that first picture speaks for the set; the others get a
      // callback that does nothing.
      return pictures.map(({ image }, index) => (
        <ServerPreviewImage
          key={`mug-preview-${index}-${updatedAt}`}
          preview={image}
          previewUpdatedAt={updatedAt}
          isEditButtonHidden={index > 0 || !isEditable}
          onLoad={index === 0 ? onLoad : nothing}
          onError={index === 0 ? onError : nothing}
          {...ways}
        />
      ));
    }
    if (!isMug) return [<FlatSide key="page" {...ways} />];
    // Both orders have the Middle in second place and differ in which handle comes first. Without
    // a page isForLeftHand is false, and the order for the right hand is used.
    return (isLeftHanded ? leftHandPreviews : rightHandPreviews).map((type, index) => (
      <MugSideView
        key={`mug-preview-${index}`}
        type={type}
        width={width}
        isEditButtonHidden={index > 0 || !isEditable}
        {...ways}
      />
    ));
  }

  const items = drawItems();
  // The sources differ in length. Whoever is at the fifth picture (4) when the three drawn sides
  // take over lands on the last of them: min(4, 2) = 2. There is at least one item in each case,
  // so this does not fall below 0.
  const index = Math.min(shown, items.length - 1);
  return (
    <View style={[styles.whole, style]}>
      <Pager index={index} onChange={setShown} style={styles.pager}>
        {items.map((item) => (
          <View key={item.key} style={styles.side}>
            {item}
          </View>
        ))}
      </Pager>
      <PaginationDots
        pagesCount={items.length}
        currentPage={index}
        onChange={setShown}
        style={styles.dots}
      />
    </View>
  );
}

/**
 * One function for all renders, so that it does not by itself make the memoised pictures render
 * again.
 */
const nothing = () => {};

/**
 * The body takes no touches, so a press on the design reaches the Pressable around it. The light
 * is the mug's picture once more, faintly over the design, so that its shading shows there too; it
 * is absolute, or it would be laid out below the first picture instead of on it.
 */
const styles = StyleSheet.create({
  whole: { flex: 1 },
  pager: { flex: 1 },
  side: { flex: 1, justifyContent: 'center' },
  dots: { alignSelf: 'center', marginVertical: 20 },
  body: {
    position: 'absolute',
    overflow: 'hidden',
    borderRadius: 5,
    opacity: 0.95,
    pointerEvents: 'none',
    backgroundColor: colors.white,
  },
  light: { position: 'absolute', opacity: 0.1 },
});
