/*
 * Draws one page of a design by stacking its layers in a body: the template's artwork and the
 * photos, then the texts, what the host draws over the frames, and the corner holes. Scene, mask,
 * binding and static elements are put around that body, with or without a shadow. Sizes stay in
 * millimetres until they are scaled to pixels. The one piece of state is the kind of frame being
 * moved: the photo and text layers report it, and it lifts the clipping for as long as the move
 * lasts. Edits go out through the callbacks in the props.
 */
import { Fragment, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getShadowRadius, ShadowBox } from '../../common/ShadowBox';
import { colors } from '../../common/theme/colors';
import { getSeenArea } from '../../design/structure/pages/addImageWithFrameToPage';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames, getTextFrames } from '../../design/structure/record/frames';
import { mm2px } from '../../design/structure/record/mm2px';
import {
  isApparelTypeId,
  isMugTypeId,
  isWallArtTypeId,
} from '../../products/productTypePredicates';
import type { DesignPageProps } from './DesignPageProps';
import { getFrameDataFromPageData } from './getFrameDataFromPageData';
import { getPageSize } from './getPageSize';
import { getMediaBox } from './getTextArea';
import { CornerHoles, CoverBinding, FoldedArea, MaskOverlay, ScenePicture } from './overlays';
import { PhotoFramesLayer } from './PhotoFramesLayer';
import { StaticImagesLayer } from './StaticImagesLayer';
import { StaticPicture } from './StaticPicture';
import { TextFramesLayer } from './TextFramesLayer';

const ROUNDED_TRIM = 2;
/** Millimetres. */
const CORNER_RADIUS = 8;
const BASKET_CORNER_RADIUS = 14;

/** What the host draws over the frames: for the images first, then for the texts. */
function drawOverFrames(
  pageData: PageRecord,
  { interactiveLayerSettings: draw, scale }: DesignPageProps,
) {
  if (!draw) return null;
  // The index counts within one type and begins again at 0 for the texts, so the key needs the
  // type as well: `image-0` and `text-0` can both be there. A type without a draw function leaves
  // its fragments empty.
  return (['image', 'text'] as const).flatMap((type) =>
    (type === 'text' ? getTextFrames : getImageFrames)(pageData).map((_frame, index) => {
      const frame = getFrameDataFromPageData(pageData, type, index);
      return (
        <Fragment key={`${type}-${index}`}>{frame && draw[type]?.(frame, index, scale)}</Fragment>
      );
    }),
  );
}

/** A page of a design at a given scale: a still picture, or what the customer works on. */
export function DesignPage(props: DesignPageProps) {
  const { pageData, scale, productTypeId, trimId, shadowMode, maskUrl, areImagesMovable } = props;
  const [moving, setMoving] = useState<'photo' | 'text'>();
  // Stays below useState, since hooks must run in the same order on every render, also on one
  // without page data. A width of 0 draws nothing either, so the division by the page's width
  // further down is not reached with it.
  if (!pageData?.format?.visible_width) return null;

  const { format, layout, backgroundColor } = pageData;
  const { bleed = 0, visible_height } = format;
  const isMug = isMugTypeId(productTypeId);
  const isApparel = isApparelTypeId(productTypeId);
  const size = getPageSize(pageData, props);
  const box = { width: mm2px(size.width, scale), height: mm2px(size.height, scale) };
  const millimetres = { ...size, scale };
  // Number() lets an id given as the string '2' round the corners, too; null becomes 0 and leaves
  // them square. A basket preview takes 14 mm in place of 8.
  const radius =
    Number(trimId) === ROUNDED_TRIM
      ? mm2px(props.isBasketPreview ? BASKET_CORNER_RADIUS : CORNER_RADIUS, scale)
      : 0;
  // False rather than a radius of 0: this comes after the host's style in the body, and a 0 would
  // undo the borderRadius that the host has set there.
  const corners = radius !== 0 && { borderRadius: radius };

  // A frame is seen wherever it is dragged, and most of all where it is thrown away.
  const follow =
    (kind: typeof moving, tell?: (isMoving: boolean) => void) => (isMoving: boolean) => {
      // The end of any move clears the state, whichever kind it was. The host's own callback is
      // called as well, so wrapping it here takes nothing from the host.
      setMoving(isMoving ? kind : undefined);
      tell?.(isMoving);
    };
  // Clips only if isPhotoOutsideVisibleAreVisible is set and nothing is moving. The body opens for
  // a photo or a text, the layer of movable photos for a photo only.
  const clipUnless = (isOpen: boolean) =>
    props.isPhotoOutsideVisibleAreVisible && !isOpen && styles.clipped;

  // Made once and put in one of two places. Photos that stay put lie in the area with the artwork,
  // which cuts at the page's edge at all times. Movable ones need a layer of their own beside it,
  // or they would vanish at that edge while being dragged.
  const photos = (
    <PhotoFramesLayer
      {...props}
      pageData={pageData}
      isMovingImageFrame={follow('photo', props.isMovingImageFrame)}
    />
  );
  const body = (
    <View
      style={[
        styles.body,
        box,
        props.style,
        corners,
        { backgroundColor: isApparel ? 'transparent' : backgroundColor },
        isApparel && !props.isBorderHiddenForContent && styles.marked,
        clipUnless(!!moving),
      ]}
    >
      <View nativeID={props.nativeID} style={[styles.area, box, corners]}>
        <StaticImagesLayer
          backgroundImages={pageData.backgroundImages}
          foregroundImages={pageData.foregroundImages}
          scale={scale}
          bleed={bleed}
          spotFinishId={props.spotFinishId}
        />
        {!areImagesMovable && photos}
      </View>
      {areImagesMovable && (
        <View style={[styles.corner, box, corners, clipUnless(moving === 'photo')]}>
          {/* Frames that move are measured from the corner of the bleed. */}
          <View style={[styles.corner, { left: mm2px(-bleed, scale), top: mm2px(-bleed, scale) }]}>
            {photos}
          </View>
        </View>
      )}
      <View style={[styles.corner, styles.texts]}>
        <TextFramesLayer
          {...props}
          pageData={pageData}
          isMovingTextFrame={follow('text', props.isMovingTextFrame)}
        />
      </View>
      {drawOverFrames(pageData, props)}
      {props.isFoldedAreaVisible && !!layout?.foldedArea && (
        <FoldedArea width={mm2px(layout.foldedArea, scale)} />
      )}
      {props.children}
      <CornerHoles productTypeId={productTypeId} {...millimetres} />
    </View>
  );

  // A frame is larger than its page, which is cut at its edges.
  const mask = <MaskOverlay uri={maskUrl} maskPosition={props.maskPosition} {...millimetres} />;
  const { designBackground, backgroundSize } = props;
  // Wall art has its scene picture drawn as foreground; for other products only a separate front
  // picture is. A mug gets no scene at all.
  const surroundings = { designBackground, backgroundSize, ...millimetres };
  const scene = !isMug && (
    <>
      <ScenePicture {...surroundings} isForeground={isWallArtTypeId(productTypeId)} />
      {designBackground?.frontUrl && (
        <ScenePicture {...surroundings} isForeground url={designBackground.frontUrl} />
      )}
    </>
  );
  const binding = props.showCoverBinding && pageData.type === 'cover' && (
    <CoverBinding height={mm2px(visible_height, scale)} />
  );
  const statics = props.staticElements?.map((element, index) => (
    <StaticPicture
      key={`static-element-${index}`}
      identifier={`static-element-${index}`}
      element={element}
      scale={scale}
      bleed={bleed}
    />
  ));

  if (!shadowMode) {
    return (
      <View style={box}>
        {scene}
        {body}
        {mask}
        {binding}
        {statics}
      </View>
    );
  }
  // The padding makes room for the shadow and moves the page inwards. The static elements lie
  // outside the ShadowBox and are placed absolutely, which ignores padding, so they are shifted by
  // the same amount: with a padding of 10, they begin at 10, 10, on the page's corner.
  const padding = getShadowRadius(shadowMode);
  return (
    <View style={{ padding, elevation: 0 }}>
      <ShadowBox
        mode={shadowMode}
        borderRadius={radius}
        style={[box, isMug && { backgroundColor: colors.white }]}
      >
        {scene}
        {isMug ? (
          <PrintedPart
            page={pageData}
            scale={box.width / size.width}
            isOpen={!!moving}
            isMarked={props.designEditorMode}
          >
            {body}
          </PrintedPart>
        ) : (
          body
        )}
        {mask}
        {binding}
      </ShadowBox>
      <View style={[styles.corner, { left: padding, top: padding }]}>{statics}</View>
    </View>
  );
}

/** Of a mug's page, only what is printed around the mug is seen. */
function PrintedPart({
  page,
  scale,
  isOpen,
  isMarked,
  children,
}: {
  page: PageRecord;
  /**
   * Pixels per millimetre, taken by the caller from the box as drawn: 400 pixels for 200 mm give
   * 2. The cut thus fits the page's real width on the screen.
   */
  scale: number;
  /**
   * True while a photo or a text is moving; the cut is lifted so that the frame can be seen
   * outside the printed part.
   */
  isOpen: boolean;
  /** Where it is one side of the mug, and not all of its sheet. */
  isMarked?: boolean;
  children: ReactNode;
}) {
  // Without a media box there is nothing to cut by, and the page is shown whole.
  if (!getMediaBox(page)) return children;
  const seen = getSeenArea(page);
  // The page begins at the cut.
  const { bleed = 0 } = page.format;
  // The seen area is measured from the corner of the bleed. With seen.left 13, a bleed of 3 and a
  // scale of 2, the window begins at (13 - 3) * 2 = 20. Its content is moved back by the same 20,
  // so the page stays where it was and only the window's edges are new.
  const [left, top] = [(seen.left - bleed) * scale, (seen.top - bleed) * scale];
  return (
    <View
      style={[
        !isOpen && styles.clipped,
        { position: 'absolute', left, top },
        { width: seen.width * scale, height: seen.height * scale },
      ]}
    >
      <View style={[styles.corner, { left: -left, top: -top }]}>{children}</View>
      {isMarked && seen.width < page.format.visible_width && (
        <View style={[StyleSheet.absoluteFill, styles.marked, styles.untouched]} />
      )}
    </View>
  );
}

/**
 * Layers with `corner` are box-none: they let touches through to what lies beneath, while their
 * children still take them. The dashed mark over a mug uses `none`, or it would keep touches from
 * the frames under it.
 */
const styles = StyleSheet.create({
  body: {
    flexGrow: 0,
    flexShrink: 0,
    zIndex: 5,
    overflow: 'visible',
    backgroundColor: colors.white,
  },
  marked: {
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: colors.green50,
  },
  untouched: { pointerEvents: 'none' },
  clipped: { overflow: 'hidden' },
  area: { position: 'absolute', left: 0, top: 0, overflow: 'hidden' },
  texts: { elevation: 2 },
  corner: { position: 'absolute', left: 0, top: 0, pointerEvents: 'box-none' },
});
