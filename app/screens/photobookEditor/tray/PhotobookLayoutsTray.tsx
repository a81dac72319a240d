/*
 * Lists the layouts as a row of icons that behave like radio buttons, with an optional button
 * below to use the selected one on all pages. It keeps no state: the parent tells which layout is
 * selected and is told of each press. All items share one width, since the list is given a single
 * item width, and the first layout decides whether that is the wide or the narrow one.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { hasLayoutGlyph, LayoutIconGlyph } from '../../../common/icons/LayoutIconGlyph';
import { HorizontalItemList } from '../../../common/lists/HorizontalItemList';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { nameOfLayout } from '../../../components/layoutsTray/nameOfLayout';
import { getLayoutIconName } from '../../../design/structure/pages/layoutNames';
import type { PageLayout } from '../../../design/structure/record/DesignStructure';
import { tr } from '../../../localisation/tr';
import { paperFormatIdSelector } from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';

const ICON = 55;
/** A glyph is as high as the icon, and as wide as the page's shape makes it. */
const WIDE_ICON = (ICON * 4) / 3;
/**
 * Added once to an item's width and twice to its height, above and below the icon.
 */
const GAP = 10;
/**
 * 55 + 2 * 10 = 75. The list and its items both use it, so they stay equally high.
 */
const HEIGHT = ICON + 2 * GAP;
const ICON_COLOR = '#cccccc';

interface PhotobookLayoutsTrayProps {
  layouts: readonly PageLayout[];
  isSelected: (layout: PageLayout) => boolean;
  onSelect: (layout: PageLayout) => void;
  /** Offered where other pages can take the layout, too. */
  onApplyToAllPages?: (layout: PageLayout) => void;
}

/** The arrangements that a page can take. */
export function PhotobookLayoutsTray({
  layouts,
  isSelected,
  onSelect,
  onApplyToAllPages,
}: PhotobookLayoutsTrayProps) {
  const paperFormatId = useSelector(paperFormatIdSelector);
  // The selection is worked out once for each layout and then serves both the border and the
  // button below.
  const items = layouts.map((layout) => ({ layout, selected: isSelected(layout) }));
  // With no layouts there is no first one to ask, and the narrow width is used.
  const isWide =
    !!layouts[0] && getLayoutIconName(layouts[0], paperFormatId).startsWith('horizontal');
  // Either 55 + 10 = 65 or about 73.3 + 10 = 83.3. The same number goes to the list and to each
  // item's style; if they differed, the items would no longer match the places the list reckons
  // with.
  const width = (isWide ? WIDE_ICON : ICON) + GAP;
  // The first selected one, should there be several. If none is selected, the button for all pages
  // stays visible but its press does nothing.
  const chosen = items.find(({ selected }) => selected)?.layout;
  return (
    <View style={styles.tray}>
      <HorizontalItemList
        items={items}
        itemWidth={width}
        height={HEIGHT}
        renderItem={({ item: { layout, selected }, index }) => {
          // Not every name has a glyph. An item without one is still drawn as a bordered box that
          // can be pressed, and keeps its spoken label.
          const glyph = getLayoutIconName(layout, paperFormatId);
          return (
            <Pressable
              role="radio"
              aria-checked={selected}
              accessibilityLabel={nameOfLayout(layout, index)}
              testID={`layout.${layout.name}`}
              onPress={() => onSelect(layout)}
              style={[styles.item, { width }]}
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
          {...namesOf('layout.apply_to_all')}
          onPress={() => chosen && onApplyToAllPages(chosen)}
          buttonStyle={styles.all}
        />
      )}
    </View>
  );
}

/**
 * The icon has a border in both states and only its colour changes, so selecting a layout doesn't
 * shift anything.
 */
const styles = StyleSheet.create({
  tray: { backgroundColor: colors.white },
  item: { height: HEIGHT, alignItems: 'flex-end', justifyContent: 'center' },
  icon: { borderWidth: 1, borderColor: colors.layoutPreviewBorder },
  selected: { borderColor: colors.selectedBorder },
  all: { margin: 10 },
});
