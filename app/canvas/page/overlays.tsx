import { StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { colors } from '../../common/theme/colors';
import type { Size } from '../../design/structure/record/DesignStructure';
import type { EditorScene } from '../../design/structure/record/EditorScene';
import { mm2px } from '../../design/structure/record/mm2px';
import { isAcrylicPrintTypeId, type ProductTypeIdLike } from '../../products/productTypePredicates';
import type { DesignPageProps } from './DesignPageProps';

/** What is seen of the page, in millimetres, and the pixels of one. */
interface Page extends Size {
  scale: number;
}

interface ScenePictureProps extends Page {
  designBackground?: EditorScene | null;
  backgroundSize?: Size | null;
  isForeground: boolean;
  /** Another picture of the same size. */
  url?: string;
}

/** The surroundings of the page, drawn so that the page fills its place in them. */
export function ScenePicture({
  designBackground: scene,
  backgroundSize,
  width,
  height,
  scale,
  isForeground,
  url = scene?.url,
}: ScenePictureProps) {
  if (!scene || !backgroundSize || !url) return null;
  const across = (width / scene.width) * scale;
  const down = (height / scene.height) * scale;
  return (
    <View
      style={{
        position: 'absolute',
        left: -scene.left * across,
        top: -scene.top * down,
        width: backgroundSize.width * across,
        height: backgroundSize.height * down,
        zIndex: isForeground ? 1000 : 1,
        pointerEvents: 'none',
      }}
    >
      <PreloadableImage
        source={{ uri: url }}
        resizeMode="stretch"
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

interface MaskOverlayProps extends Page {
  uri?: string | null;
  maskPosition?: DesignPageProps['maskPosition'];
}

/** Covers what is not printed, and reaches over the edges of the page. */
export function MaskOverlay({ uri, maskPosition, width, height, scale }: MaskOverlayProps) {
  if (!uri) return null;
  const { li = 0, ti = 0, bi = 0 } = maskPosition ?? {};
  return (
    <View
      style={{
        position: 'absolute',
        left: -mm2px(li, scale),
        top: -mm2px(ti, scale),
        width: mm2px(width + 2 * li, scale),
        height: mm2px(height + ti + bi, scale),
        // As the page's own.
        zIndex: 5,
        pointerEvents: 'none',
      }}
    >
      <PreloadableImage source={{ uri }} resizeMode="stretch" style={StyleSheet.absoluteFill} />
    </View>
  );
}

const HOLE_DIAMETER = 15;
/** Millimetres from the centre of a hole to both edges. */
const HOLE_INSET = 14;

/** Where an acrylic print is screwed to the wall. */
export function CornerHoles({
  productTypeId,
  width,
  height,
  scale,
}: Page & { productTypeId?: ProductTypeIdLike }) {
  if (!isAcrylicPrintTypeId(productTypeId)) return null;
  const diameter = mm2px(HOLE_DIAMETER, scale);
  const inset = mm2px(HOLE_INSET, scale) - diameter / 2;
  return (
    <View
      style={[styles.holes, { width: mm2px(width, scale), height: mm2px(height, scale) }]}
      testID="cornerHoles"
    >
      {[
        { left: inset, top: inset },
        { right: inset, top: inset },
        { left: inset, bottom: inset },
        { right: inset, bottom: inset },
      ].map((corner, index) => (
        <View
          key={index}
          style={[
            styles.hole,
            { width: diameter, height: diameter, borderRadius: diameter / 2 },
            corner,
          ]}
        />
      ))}
    </View>
  );
}

/** What is folded around the frame of a wrapped canvas. The corners vanish in the fold. */
export function FoldedArea({ width }: { width: number }) {
  const size = { width, height: width };
  return (
    <>
      <View style={[styles.fold, { borderWidth: width }]} testID="foldedArea" />
      <View style={[styles.foldBorder, { left: width, top: width, right: width, bottom: width }]} />
      {[
        { left: 0, top: 0 },
        { right: 0, top: 0 },
        { left: 0, bottom: 0 },
        { right: 0, bottom: 0 },
      ].map((corner, index) => (
        <View key={index} style={[styles.foldCorner, size, corner]} />
      ))}
    </>
  );
}

/** The groove beside the spine of a cover. */
export const CoverBinding = ({ height }: { height: number }) => (
  <View style={[styles.binding, { height }]} testID="coverBinding" />
);

const styles = StyleSheet.create({
  holes: { position: 'absolute', left: 0, top: 0, pointerEvents: 'none' },
  hole: { position: 'absolute', backgroundColor: colors.black },
  fold: {
    ...StyleSheet.absoluteFill,
    borderColor: 'rgba(229, 229, 229, 0.6)',
    pointerEvents: 'none',
  },
  foldBorder: {
    position: 'absolute',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#758998',
    borderRadius: 1,
    pointerEvents: 'none',
  },
  foldCorner: { position: 'absolute', backgroundColor: colors.grayf3 },
  binding: {
    position: 'absolute',
    left: 10,
    top: 1,
    width: 2,
    zIndex: 6,
    backgroundColor: colors.semiTransparentGrey,
    boxShadow: `3px 0 1px ${colors.white}`,
    pointerEvents: 'none',
  },
});
