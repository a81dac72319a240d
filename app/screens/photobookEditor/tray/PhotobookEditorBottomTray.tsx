import { useEffect, useMemo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { hasLayoutGlyph, LayoutIconGlyph } from '../../../common/icons/LayoutIconGlyph';
import { HorizontalItemList } from '../../../common/lists/HorizontalItemList';
import { testNames } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { LayoutsTray } from '../../../components/layoutsTray/LayoutsTray';
import { TrayBar, TrayTab } from '../../../components/pages/TrayBar';
import { generateSchemaLayouts } from '../../../design/layouts/generateSchemaLayouts';
import { getLayoutIconName } from '../../../design/structure/pages/layoutNames';
import { getValidLayoutsForPage } from '../../../design/structure/pages/validLayouts';
import type { PageLayout } from '../../../design/structure/record/DesignStructure';
import {
  getLayoutTextFramesCount,
  getTextFramesCount,
} from '../../../design/structure/record/frames';
import { photosToDesignImages } from '../../../design/structure/record/images';
import { tr } from '../../../localisation/tr';
import { applyLayoutByProductType } from '../../../services/design/layoutThunks';
import {
  isLayflatDesignStructure,
  paperFormatIdSelector,
  photosSelector,
} from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { isCoverSelector, stalePageDataSelector } from '../bookSelectors';
import type { PhotobookEditor } from '../usePhotobookEditor';
import { BOTTOM_TRAY_MODES, type BottomTrayMode } from './BOTTOM_TRAY_MODES';
import { confirmApplyLayoutToAllPages } from './confirmApplyLayoutToAllPages';
import { isLayoutSelected, onLayoutSelect } from './layouts';
import { setTrayMode } from './setTrayMode';

const ITEM = 65;
const ICON = 55;
const ICON_COLOR = '#cccccc';

interface PhotobookLayoutsTrayProps {
  layouts: readonly PageLayout[];
  isSelected: (layout: PageLayout) => boolean;
  onSelect: (layout: PageLayout) => void;
  /** Offered where other pages can take the layout, too. */
  onApplyToAllPages?: (layout: PageLayout) => void;
}

/** The arrangements that a page can take. */
function PhotobookLayoutsTray({
  layouts,
  isSelected,
  onSelect,
  onApplyToAllPages,
}: PhotobookLayoutsTrayProps) {
  const paperFormatId = useSelector(paperFormatIdSelector);
  const items = layouts.map((layout) => ({ layout, selected: isSelected(layout) }));
  const chosen = items.find(({ selected }) => selected)?.layout;
  return (
    <View style={styles.tray}>
      <HorizontalItemList
        items={items}
        itemWidth={ITEM}
        height={ITEM + 10}
        renderItem={({ item: { layout, selected }, index }) => {
          const glyph = getLayoutIconName(layout, paperFormatId);
          return (
            <Pressable
              role="radio"
              aria-checked={selected}
              accessibilityLabel={`${tr('calendar_editor.layouts')} ${index + 1}`}
              testID={`layout.${layout.name}`}
              onPress={() => onSelect(layout)}
              style={styles.item}
            >
              <View style={[styles.icon, selected && styles.selected]}>
                {hasLayoutGlyph(glyph) && (
                  <LayoutIconGlyph name={glyph} size={ICON} color={ICON_COLOR} />
                )}
              </View>
            </Pressable>
          );
        }}
      />
      {onApplyToAllPages && (
        <ThemeButton
          secondary
          title={tr('page_preview.layout_settings_modal.apply_to_all_pages')}
          {...testNames('layout.apply_to_all')}
          onPress={() => chosen && onApplyToAllPages(chosen)}
          buttonStyle={styles.all}
        />
      )}
    </View>
  );
}

const LAYOUT_ICON_HEIGHT = 60;

const TABS = [
  { mode: BOTTOM_TRAY_MODES.photos, label: 'calendar_editor.photos', iconName: 'insert-photo' },
  { mode: BOTTOM_TRAY_MODES.titleText, label: 'common.title', iconName: 'title' },
  { mode: BOTTOM_TRAY_MODES.captionText, label: 'approve_layout.caption', iconName: 'title' },
  { mode: BOTTOM_TRAY_MODES.layouts, label: 'calendar_editor.layouts', iconName: 'view-compact' },
] as const;

interface PhotobookEditorBottomTrayProps {
  editor: PhotobookEditor;
  mode: BottomTrayMode;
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

  const layouts = useMemo(
    () =>
      page && format && !isLayflat
        ? getValidLayoutsForPage(format, page, photosToDesignImages(photos))
        : [],
    [format, page, photos, isLayflat],
  );
  const isSelected = (layout: PageLayout) => isLayoutSelected(page, layout);
  const hasCaption = isLayflat
    ? getTextFramesCount(page) > 0
    : layouts.some((layout) => getLayoutTextFramesCount(layout) > 0 && isSelected(layout));

  const available = {
    [BOTTOM_TRAY_MODES.photos]: photos.length > 0,
    [BOTTOM_TRAY_MODES.titleText]: isCover,
    [BOTTOM_TRAY_MODES.captionText]: !isCover && hasCaption,
    [BOTTOM_TRAY_MODES.layouts]: true,
  };

  // Such as the caption's, after a layout without one was chosen.
  const isGone = !available[mode];
  useEffect(() => {
    const { photos } = BOTTOM_TRAY_MODES;
    if (isGone && mode !== photos) setTrayMode(editor, photos);
  }, [isGone, mode, editor]);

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
            onSelect={(layout) =>
              editor.dispatch(
                applyLayoutByProductType(layout, editor.getState().photobookEditor.pageIndex),
              )
            }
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

const styles = StyleSheet.create({
  tray: { backgroundColor: colors.white },
  item: { width: ITEM, height: ITEM + 10, alignItems: 'flex-end', justifyContent: 'center' },
  icon: { borderWidth: 1, borderColor: colors.layoutPreviewBorder },
  selected: { borderColor: colors.selectedBorder },
  all: { margin: 10 },
});
