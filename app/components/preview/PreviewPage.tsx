/*
 * Draws one page of the design from the store, scaled to the slot its caller gives it, with
 * markers for its issues. placePage does the arithmetic: it sets aside a strip for the hint and
 * the dots, and tells where the page ends and where the dots belong. An editable page opens the
 * editor by a press on the page or its hint, while a read-only one has neither and answers a press
 * on a marker with the issue's description.
 */
import { memo, useMemo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { DesignPageView } from '../../canvas/page/DesignPageView';
import { getAutoScale } from '../../canvas/page/getAutoScale';
import { Tooltip } from '../../common/banners/Tooltip';
import type { DesignIssue } from '../../design/structure/issues/DesignIssue';
import { cropPage } from '../../design/structure/pages/cropPage';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { isPageWithoutFrames } from '../../design/structure/record/frames';
import { mm2px } from '../../design/structure/record/mm2px';
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import {
  maskPositionSelector,
  maskUrlSelector,
  spotFinishIdSelector,
  trimIdSelector,
} from '../../state/designOptionSelectors';
import { productTypeIdSelector } from '../../state/designStructureSelectors';
import { useSelector } from '../../state/hooks';
import { DesignIssueMarkers } from '../DesignIssueMarkers';

/** Around the page. */
const PADDING = 35;
/** Of the hint below a page that can be edited. */
const HINT_HEIGHT = 40;
/** Of the dots below that. */
const DOTS_HEIGHT = 10;
/** Below them. */
const MARGIN = 8;

/** How large a page is drawn, how much is free below it, and where in that the dots are. */
export function placePage(page: PageRecord, width: number, height: number, isReadOnly: boolean) {
  // 40 + 10 + 8 - 35 = 23 for an editable page. The padding of 35 already lies free below the
  // page, so just the rest has to be taken from the height.
  const lift = isReadOnly ? 0 : HINT_HEIGHT + DOTS_HEIGHT + MARGIN - PADDING;
  const room = height - lift;
  // Takes the same padding, width and height as DesignPageView below; if they differed, the
  // markers and the hint would no longer fit the drawn page.
  const scale = getAutoScale(page, PADDING, width, room);
  // From the page's lower edge to the slot's. In a height of 600, an editable page drawn 400 high
  // has a room of 577 and leaves 23 + 177 / 2 = 111.5 below it.
  const below = lift + (room - mm2px(page.format.visible_height, scale)) / 2;
  // The middle of the free space, unless the hint needs it: under 80 the second term is the
  // smaller one. With 111.5 free the dots get min(55.75, 71.5) - 10 = 45.75; with 58, which is 23
  // and the bare padding, they get min(29, 18) - 10 = 8, the margin.
  const dotsBottom = Math.min(below / 2, below - HINT_HEIGHT) - DOTS_HEIGHT;
  return { room, scale, below, dotsBottom };
}

export interface PreviewPageProps {
  pageIndex: number;
  width: number;
  height: number;
  /** Nothing leads back to the editor. */
  isReadOnly: boolean;
  /**
   * Hides the hint but keeps it mounted, without opacity, touches or a place for screen readers.
   */
  isZoomed: boolean;
  /**
   * Gets the index, so that one function can serve several pages. It should stay the same between
   * drawings, or memo can't skip any.
   */
  onEdit: (pageIndex: number) => void;
  onIssuePress: () => void;
}

/** Where nothing leads to its place. */
const tellIssue = ({ description }: DesignIssue) => BMAlert('', description);

/** A finished page, as large as its space allows. */
export const PreviewPage = memo(
  ({ pageIndex, width, height, isReadOnly, isZoomed, onEdit, onIssuePress }: PreviewPageProps) => {
    // Undefined for an index without a page. The crop below is memoized by this record, so it is
    // made anew when the record is replaced.
    const stored = useSelector(({ designStructure }) => designStructure.pages[pageIndex]);
    // What is folded around a canvas is not seen from ahead.
    const page = useMemo(() => stored && cropPage(stored), [stored]);
    const staticElements = useSelector(
      ({ designStructure }) => designStructure.staticElements?.[pageIndex],
    );
    const productTypeId = useSelector(productTypeIdSelector) ?? undefined;
    const spotFinishId = useSelector(spotFinishIdSelector);
    const trimId = useSelector(trimIdSelector);
    const maskUrl = useSelector(maskUrlSelector);
    const maskPosition = useSelector(maskPositionSelector);
    // Has to stay below the hooks, which must run in the same order at every drawing.
    if (!page) return null;

    const { room, scale, below } = placePage(page, width, height, isReadOnly);
    // A page without frames gets no hint, but its whole area still leads to the editor, and then
    // that area carries the label itself.
    const isHinted = !isReadOnly && !isPageWithoutFrames(page);
    const edit = () => onEdit(pageIndex);

    return (
      <View style={[styles.slot, { width, height, paddingBottom: height - room }]}>
        <DesignPageView
          pageData={page}
          pageIndex={pageIndex}
          width={width}
          height={room}
          padding={PADDING}
          nativeID="previewPage"
          productTypeId={productTypeId}
          spotFinishId={spotFinishId}
          trimId={trimId}
          maskUrl={maskUrl}
          maskPosition={maskPosition}
          staticElements={staticElements}
          designBackground={page.designBackground}
          shadowMode="cardEditor"
          isBorderHiddenForContent
          showCoverBinding={false}
          hideTextFrameBorder
          frameSettings={SERVER_TEXTS}
        >
          {!isReadOnly && (
            <Pressable
              // The hint says it where there is one.
              accessible={!isHinted}
              tabIndex={isHinted ? -1 : 0}
              role="button"
              aria-label={tr('card_preview.tap_to_edit')}
              onPress={edit}
              style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
            />
          )}
          <DesignIssueMarkers
            pageData={page}
            scale={scale}
            productTypeId={productTypeId}
            showPostponedIssues
            onIconPress={isReadOnly ? tellIssue : onIssuePress}
          />
        </DesignPageView>
        {isHinted && (
          <View style={[styles.hint, { top: height - below }]} aria-hidden={isZoomed}>
            <Tooltip
              text={tr('card_preview.tap_to_edit')}
              onPress={edit}
              style={isZoomed && styles.invisible}
            />
          </View>
        )}
      </View>
    );
  },
);

/**
 * Kept outside the component so that the object is the same at every drawing. UpsellPreview draws
 * its page with it, too.
 */
export const SERVER_TEXTS = {
  text: { enableServerSideRendering: true, enableClientSideRendering: false },
};

const styles = StyleSheet.create({
  slot: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  pressed: { backgroundColor: 'rgba(255, 255, 255, 0.6)' },
  hint: { position: 'absolute', left: 0, right: 0, alignItems: 'center', zIndex: 10 },
  invisible: { opacity: 0, pointerEvents: 'none' },
});
