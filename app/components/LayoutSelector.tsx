/*
 * Draws two arrows below a page, with a small picture of the layout that comes next. It changes
 * nothing itself: the presses go to the parent, and a new `page` leads to a new picture.
 */
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { LayoutIcon } from '../common/icons/LayoutIcon';
import { hasLayoutGlyph, LayoutIconGlyph } from '../common/icons/LayoutIconGlyph';
import { MaterialIcon } from '../common/icons/MaterialIcon';
import { colors } from '../common/theme/colors';
import { getLayoutIconName } from '../design/structure/pages/layoutNames';
import { getLayoutIcon, getNextLayoutForPage } from '../design/structure/pages/validLayouts';
import type { FormatObject, PageRecord } from '../design/structure/record/DesignStructure';
import { tr } from '../localisation/tr';

export interface LayoutSelectorProps {
  page: PageRecord;
  /** As the customer counts. */
  pageNumber: string | number;
  format: FormatObject;
  /** Of the page that is worked on. The others can be changed, too. */
  isEnabled: boolean;
  isLayflat?: boolean;
  onPressLeft: () => void;
  onPressRight: () => void;
  style?: ViewProps['style'];
}

/**
 * Fits into the frame of the icon: 28 less two borders of 3 leaves 22.
 */
const ICON_HEIGHT = 21;

/** Below a page: steps through the layouts that it can take, and shows the next one. */
export function LayoutSelector({
  page,
  pageNumber,
  format,
  isEnabled,
  isLayflat = false,
  onPressLeft,
  onPressRight,
  style,
}: LayoutSelectorProps) {
  // A page without a layout has nothing to step from, so the whole row is left out.
  if (!page.layout) return null;
  const color = isEnabled ? colors.primary : colors.greyCD;
  // The 1 asks for one step forward. `onPressRight` has to take the same step, with the same
  // `isLayflat`, or the picture would promise another layout than the press brings.
  const next = getNextLayoutForPage(format, page, 1, isLayflat);
  // Preferred over the glyph when there is one. Otherwise the glyph is used if its name is known,
  // and failing that the frame stays empty.
  const drawing = isLayflat ? getLayoutIcon(page, next) : undefined;
  const glyph = getLayoutIconName(next);
  // Tells the arrows of several pages apart for those who only hear the labels.
  const ofPage = tr('view_book.page', { page: pageNumber });
  return (
    <View style={[styles.row, style]}>
      <Pressable
        role="button"
        aria-label={`${tr('layout_selector.previous')}, ${ofPage}`}
        onPress={onPressLeft}
        style={styles.step}
      >
        <MaterialIcon name="west" size={20} color={color} />
      </Pressable>
      <Pressable
        role="button"
        aria-label={`${tr('layout_selector.next')}, ${ofPage}`}
        onPress={onPressRight}
        style={[styles.step, styles.next]}
      >
        <View style={[styles.icon, isLayflat && styles.wide, { borderColor: color }]}>
          {drawing ? (
            <LayoutIcon layout={drawing} height={ICON_HEIGHT} color={color} />
          ) : (
            hasLayoutGlyph(glyph) && (
              <LayoutIconGlyph name={glyph} size={ICON_HEIGHT} color={color} />
            )
          )}
        </View>
        <MaterialIcon name="east" size={20} color={color} />
      </Pressable>
    </View>
  );
}

/**
 * The steps keep 44 points each way for the finger, though their arrows measure 20. `wide`
 * replaces the width of `icon`, so it has to come later in the style list.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  step: { minHeight: 44, minWidth: 44, alignItems: 'center', justifyContent: 'center' },
  next: { flexDirection: 'row', gap: 10, paddingRight: 10 },
  icon: {
    width: 28,
    height: 28,
    borderWidth: 3,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  wide: { width: 49 },
});
