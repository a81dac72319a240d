/*
 * Applies a chosen layout to the current page and handles what may be lost by it. Photos without a
 * frame are asked about beforehand, while a caption that the new layout has trouble with is
 * reported afterwards through captionLayoutIssue in the editor's state. fixCaptionLayout answers
 * that report by applying another layout and clearing it.
 */
import { checkCaptionLayoutIssue } from '../../../design/structure/issues/captionIssues';
import { getCaptionFixLayout } from '../../../design/structure/pages/getCaptionFixLayout';
import { getLayoutBaseName } from '../../../design/structure/pages/layoutNames';
import { hasRoomForPhotos } from '../../../design/structure/pages/validLayouts';
import type { PageLayout, PageRecord } from '../../../design/structure/record/DesignStructure';
import { getImageFramesCount } from '../../../design/structure/record/frames';
import { isRealImage } from '../../../design/structure/record/images';
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { applyLayoutByProductType, applyLayoutToPage } from '../../../services/design/layoutThunks';
import { isLayflatDesignStructure } from '../../../state/designStructureSelectors';
import { stalePageDataSelector } from '../bookSelectors';
import type { PhotobookEditor } from '../usePhotobookEditor';

/**
 * The page's base name only has to contain the offered one, so a longer variant on the page still
 * marks its shorter base as selected. The reverse doesn't hold, so the two sides can't be swapped.
 */
export const isLayoutSelected = (page: PageRecord | undefined, layout: PageLayout) =>
  getLayoutBaseName(page?.layout).includes(getLayoutBaseName(layout));

/**
 * Looked up by the layout's exact name. Both arrangements with one photo count as the same event,
 * and a layout that isn't listed sends none.
 */
const COVER_EVENTS: Record<string, string | undefined> = {
  'cover-static-layout-1-full': AnalyticsEvent.COVER_LAYOUT_1_PHOTO,
  'cover-static-layout-1-grid-padding': AnalyticsEvent.COVER_LAYOUT_1_PHOTO,
  'cover-static-layout-4-grid-padding': AnalyticsEvent.COVER_LAYOUT_4_PHOTO,
  'cover-static-layout-6-grid-padding': AnalyticsEvent.COVER_LAYOUT_6_PHOTO,
  'cover-static-layout-9-grid-padding': AnalyticsEvent.COVER_LAYOUT_9_PHOTO,
};

/** Asks first where the page has more photos than the layout has frames. */
export function onLayoutSelect(editor: PhotobookEditor, layout: PageLayout) {
  const page = stalePageDataSelector(editor.getState());
  if (!page || hasRoomForPhotos(page, layout)) return applyLayout(editor, layout);
  const room = getImageFramesCount(layout);
  // Only real images are counted, so the number in the question can be lower than the length of
  // the page's image list. Four real photos and a layout with two frames give room 2 and count 4.
  const count = page.images.filter(isRealImage).length;
  BMAlert('', tr('layouts.room', { room, count }), [
    { text: tr('common.cancel'), style: 'cancel' },
    { text: tr('layouts.leave_out'), onPress: () => applyLayout(editor, layout) },
  ]);
}

/** Says so where the page has a caption that the layout does not show. */
function applyLayout(editor: PhotobookEditor, layout: PageLayout) {
  const { dispatch, getState } = editor;
  const { pageIndex } = getState().photobookEditor;
  // Layflat books have their own way of applying a layout and leave here, before the cover events
  // and the caption check.
  if (isLayflatDesignStructure(getState())) {
    dispatch(applyLayoutByProductType(layout, pageIndex));
    return;
  }
  const event = COVER_EVENTS[layout.name ?? ''];
  if (event) trackAnalyticsEvent(event);
  dispatch(applyLayoutToPage(pageIndex, layout));

  // Read again after the dispatch, because the check has to see the page with its new layout.
  const page = stalePageDataSelector(getState());
  if (!page || !getState().designStructure.showCaption) return;
  // The check looks at the page's first image only. On a page without images both values are
  // undefined.
  const { layoutType, caption } = page.images[0] ?? {};
  const issue = checkCaptionLayoutIssue(page, pageIndex, layoutType, caption);
  // A result of null becomes undefined, which removes a report left by an earlier layout.
  editor.setState({ captionLayoutIssue: issue ?? undefined });
}

export function fixCaptionLayout(editor: PhotobookEditor) {
  const { dispatch, getState } = editor;
  const { designStructure, photobookEditor } = getState();
  const page = stalePageDataSelector(getState());
  // Stays undefined without a page or format, or if no fitting layout is found. Nothing is applied
  // then, but the report is cleared all the same.
  const layout =
    page &&
    designStructure.format &&
    getCaptionFixLayout(designStructure.format.formatObject, page);
  if (layout) dispatch(applyLayoutToPage(photobookEditor.pageIndex, layout));
  editor.setState({ captionLayoutIssue: undefined });
}
