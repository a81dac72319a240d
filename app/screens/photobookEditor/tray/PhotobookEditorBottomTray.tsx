/*
 * Draws the editor's bottom bar and, in layouts mode, the list of layouts above it. The page, the
 * photos and the kind of book decide which tabs are available, and that one table both filters the
 * bar and tells when the current mode has lost its tab. In that case an effect moves the tray back
 * to photos. Layouts come from two sources: a schema for layflat books, and a list of valid ones
 * for the others. A chosen layout goes to onLayoutSelect either way.
 */
import { useEffect, useMemo } from 'react';
import { LayoutsTray } from '../../../components/layoutsTray/LayoutsTray';
import { TrayBar, TrayTab } from '../../../components/pages/TrayBar';
import { generateSchemaLayouts } from '../../../design/layouts/generateSchemaLayouts';
import { getValidLayoutsForPage } from '../../../design/structure/pages/validLayouts';
import type { PageLayout } from '../../../design/structure/record/DesignStructure';
import {
  getLayoutTextFramesCount,
  getTextFramesCount,
} from '../../../design/structure/record/frames';
import { photosToDesignImages } from '../../../design/structure/record/images';
import { tr } from '../../../localisation/tr';
import { isLayflatDesignStructure, photosSelector } from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { isCoverSelector, stalePageDataSelector } from '../bookSelectors';
import type { PhotobookEditor } from '../usePhotobookEditor';
import { BOTTOM_TRAY_MODES, type BottomTrayMode } from './BOTTOM_TRAY_MODES';
import { confirmApplyLayoutToAllPages } from './confirmApplyLayoutToAllPages';
import { isLayoutSelected, onLayoutSelect } from './layouts';
import { PhotobookLayoutsTray } from './PhotobookLayoutsTray';
import { setTrayMode } from './setTrayMode';

const LAYOUT_ICON_HEIGHT = 60;

/**
 * The order here is the order in the bar. Title and caption can share an icon because they never
 * appear together: one needs the cover, the other an inner page.
 */
const TABS = [
  { mode: BOTTOM_TRAY_MODES.photos, label: 'calendar_editor.photos', iconName: 'insert-photo' },
  { mode: BOTTOM_TRAY_MODES.titleText, label: 'common.title', iconName: 'title' },
  { mode: BOTTOM_TRAY_MODES.captionText, label: 'approve_layout.caption', iconName: 'title' },
  { mode: BOTTOM_TRAY_MODES.layouts, label: 'calendar_editor.layouts', iconName: 'view-compact' },
] as const;

interface PhotobookEditorBottomTrayProps {
  editor: PhotobookEditor;
  mode: BottomTrayMode;
  /**
   * Called with the layout only after the question about all pages was answered with yes.
   */
  onApplyToAllPages?: (layout: PageLayout) => void;
}

/** What can be done to the page: the bar, and above it the layouts while they are chosen. */
export function PhotobookEditorBottomTray({
  editor,
  mode,
  onApplyToAllPages,
}: PhotobookEditorBottomTrayProps) {
  const page = useSelector(stalePageDataSelector);
  const photos = useSelector(photosSelector);
  const format = useSelector(({ designStructure }) => designStructure.format?.formatObject);
  const isCover = useSelector(isCoverSelector);
  const isLayflat = useSelector(isLayflatDesignStructure);

  // Stays empty for layflat books, whose layouts are generated further down, and until both page
  // and format are there. The page is a dependency, so the list is worked out again when the page
  // is replaced.
  const layouts = useMemo(
    () =>
      page && format && !isLayflat
        ? getValidLayoutsForPage(format, page, photosToDesignImages(photos))
        : [],
    [format, page, photos, isLayflat],
  );
  const isSelected = (layout: PageLayout) => isLayoutSelected(page, layout);
  // A layflat page is asked for its own text frames. Elsewhere the selected layout among the valid
  // ones must have a text frame, so a page whose layout isn't in the list gets no caption tab.
  const hasCaption = isLayflat
    ? getTextFramesCount(page) > 0
    : layouts.some((layout) => getLayoutTextFramesCount(layout) > 0 && isSelected(layout));

  // Has an entry for every mode, so a new mode needs one here as well. An inner page without a
  // caption, in a design with photos, gets photos and layouts; the cover gets the title between
  // them.
  const available = {
    [BOTTOM_TRAY_MODES.photos]: photos.length > 0,
    [BOTTOM_TRAY_MODES.titleText]: isCover,
    [BOTTOM_TRAY_MODES.captionText]: !isCover && hasCaption,
    [BOTTOM_TRAY_MODES.layouts]: true,
  };

  // Such as the caption's, after a layout without one was chosen.
  const isGone = !available[mode];
  useEffect(() => {
    // Inside the effect this name hides the list of photos above and means the mode.
    const { photos } = BOTTOM_TRAY_MODES;
    // Photos is where the tray falls back to, so it is left alone even when it is unavailable
    // itself: with no photos at all, isGone is true in that mode, and setting it again would
    // change nothing.
    if (isGone && mode !== photos) setTrayMode(editor, photos);
  }, [isGone, mode, editor]);

  // On the cover the list gets no handler for all pages, which hides that button. Pressing the tab
  // that is already selected does nothing, so its mode isn't set a second time.
  return (
    <>
      {mode === BOTTOM_TRAY_MODES.layouts &&
        page &&
        (isLayflat ? (
          <LayoutsTray
            {...generateSchemaLayouts(page.format, page)}
            layoutSchemaName={page.layoutSchemaName}
            selectedLayout={page.layout ?? undefined}
            iconHeight={LAYOUT_ICON_HEIGHT}
            onSelect={(layout) => onLayoutSelect(editor, layout)}
          />
        ) : (
          <PhotobookLayoutsTray
            layouts={layouts}
            isSelected={isSelected}
            onSelect={(layout) => onLayoutSelect(editor, layout)}
            onApplyToAllPages={
              isCover
                ? undefined
                : (layout) =>
                    confirmApplyLayoutToAllPages(getLayoutTextFramesCount(layout) > 0, () =>
                      onApplyToAllPages?.(layout),
                    )
            }
          />
        ))}
      <TrayBar>
        {TABS.filter((tab) => available[tab.mode]).map((tab) => (
          <TrayTab
            key={tab.mode}
            label={tr(tab.label)}
            iconName={tab.iconName}
            selected={tab.mode === mode}
            onPress={() => tab.mode !== mode && setTrayMode(editor, tab.mode)}
            testID={`photobook_editor.bottomTray.${tab.mode}`}
          />
        ))}
      </TrayBar>
    </>
  );
}
