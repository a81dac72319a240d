import { useState } from 'react';
import {
  type LayoutRectangle,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { Pager } from '../../../common/pager/Pager';
import { PaginationDots } from '../../../components/preview/PaginationDots';
import { PreviewPage } from '../../../components/preview/PreviewPage';
import { Zoomable } from '../../../components/preview/Zoomable';
import { isMugTypeId } from '../../../products/productTypePredicates';
import { type DesignPreview, designPreviewUpdatedAtSelector } from '../../../state/designPreview';
import { pagesSelector, productTypeIdSelector } from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { isForLeftHand, leftHandPreviews, rightHandPreviews } from '../mugViews';
import { MugSideView } from './MugSideView';
import { ServerPreviewImage } from './ServerPreviewImage';

interface FlatSideProps {
  isEditable: boolean;
  onPressEdit: () => void;
}

/** The page by itself, of products of which the app has no picture. */
function FlatSide({ isEditable, onPressEdit }: FlatSideProps) {
  const [space, setSpace] = useState<LayoutRectangle>();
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

/** The product from its sides, one after the other. */
export function MugPreview2D({
  pictures,
  isEditable,
  onPressEdit,
  onLoad,
  onError,
  style,
}: MugPreview2DProps) {
  const { width } = useWindowDimensions();
  const [shown, setShown] = useState(0);
  const updatedAt = useSelector(designPreviewUpdatedAtSelector);
  const isMug = useSelector((state) => isMugTypeId(productTypeIdSelector(state)));
  const isLeftHanded = useSelector((state) => isForLeftHand(pagesSelector(state)[0]));
  const ways = { isEditable, onPressEdit };

  function drawItems() {
    if (pictures.length > 0) {
      const ordered = isMug && isLeftHanded ? [...pictures].reverse() : pictures;
      return ordered.map(({ image }, index) => (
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
      <PaginationDots pagesCount={items.length} currentPage={index} style={styles.dots} />
    </View>
  );
}

const nothing = () => {};

const styles = StyleSheet.create({
  whole: { flex: 1 },
  pager: { flex: 1 },
  side: { flex: 1, justifyContent: 'center' },
  dots: { alignSelf: 'center', marginVertical: 20 },
});
