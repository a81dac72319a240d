/*
 * Shows the layouts that a page can have as a row of small icons, optionally with a row of
 * attribute buttons above. The tray works out which name counts as selected and hands the list a
 * test for it, while the list pairs layouts with icons and sizes the cells. Choosing a layout
 * calls the parent, whereas choosing an attribute value dispatches a change of format directly.
 * The list can also be used alone with a selection test of its own.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { LayoutIcon } from '../../common/icons/LayoutIcon';
import { HorizontalItemList } from '../../common/lists/HorizontalItemList';
import { colors } from '../../common/theme/colors';
import type { PageLayout } from '../../design/structure/record/DesignStructure';
import type { Attributes } from '../../products/Attributes';
import { changeAbstractProductFormat } from '../../services/design/variants/changeAbstractProductFormat';
import {
  activeItemSelectorAttribute,
  catalogItemProductAttributes,
} from '../../state/appLandingSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { OptionButton } from '../product/OptionButton';
import { nameOfLayout } from './nameOfLayout';

/** What else of the product can be chosen beside its layouts, such as where a mug is printed. */
function AttributeTray({ attribute }: { attribute: Attributes }) {
  const dispatch = useDispatch();
  const options = useSelector(catalogItemProductAttributes(attribute)) ?? [];
  const active = useSelector(activeItemSelectorAttribute(attribute));
  // Returning nothing lets the layouts move up when the product has no values for this attribute.
  if (options.length === 0) return null;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.tray}
      contentContainerStyle={styles.row}
    >
      {options.map(({ value, name }) => (
        <OptionButton
          key={value}
          title={name}
          selected={value === active?.value}
          testID={`${attribute}_${value}_button`}
          onPress={() =>
            dispatch(changeAbstractProductFormat({ selection: { typeName: attribute, value } }))
          }
        />
      ))}
    </ScrollView>
  );
}

/**
 * These three serve both the styles and the size calculations in the list, so cells and their
 * contents stay in step when one is changed.
 */
const PREVIEW_MARGIN_LEFT = 10;
const PREVIEW_BORDER_WIDTH = 1;
const MARGIN = 10;

interface LayoutsListProps {
  layouts: readonly PageLayout[];
  /** The same in small, found by their names. */
  layoutIcons: readonly PageLayout[];
  iconHeight: number;
  isSelected: (layout: PageLayout) => boolean;
  /**
   * Gets the full layout, not the small one that is drawn.
   */
  onSelect: (layout: PageLayout) => void;
}

export function LayoutsList({
  layouts,
  layoutIcons,
  iconHeight,
  isSelected,
  onSelect,
}: LayoutsListProps) {
  // The first icon sets the proportions for the whole row. The defaults of 1 keep the division
  // valid when there are no icons.
  const { width = 1, height = 1 } = layoutIcons[0] ?? {};
  // Scales the width to the icon height and adds margin and both borders: an icon of 200 by 100 at
  // height 50 gives 100 + 10 + 2 = 112. The row height is then 50 + 2 + 20 = 72.
  const itemWidth = (width * iconHeight) / height + PREVIEW_MARGIN_LEFT + 2 * PREVIEW_BORDER_WIDTH;
  // A layout without an icon of its name is dropped, as flatMap flattens the empty array away. The
  // index is still the place in the full list: if the second of three has no icon, the others keep
  // 0 and 2, so the names made from it do not shift.
  const items = layouts.flatMap((layout, index) => {
    const icon = layoutIcons.find(({ name }) => name === layout.name);
    return icon ? { layout, icon, index, selected: isSelected(layout) } : [];
  });
  return (
    <HorizontalItemList
      items={items}
      itemWidth={itemWidth}
      height={iconHeight + 2 * PREVIEW_BORDER_WIDTH + 2 * MARGIN}
      renderItem={({ item: { layout, icon, index, selected } }) => (
        <Pressable
          role="radio"
          aria-checked={selected}
          accessibilityLabel={nameOfLayout(layout, index)}
          testID={`editor_tray_layout.${layout.name}`}
          onPress={() => onSelect(layout)}
          style={[styles.layout, selected && styles.selected]}
        >
          <LayoutIcon layout={icon} height={iconHeight} />
        </Pressable>
      )}
    />
  );
}

/**
 * The selection test is left out because the tray builds it from the page's layout or schema name.
 */
interface LayoutsTrayProps extends Omit<LayoutsListProps, 'isSelected'> {
  /** What the page has: a layout, or the name of its schema. */
  selectedLayout?: PageLayout;
  layoutSchemaName?: string;
  /** Chosen above the layouts. */
  extraAttribute?: Attributes;
}

export function LayoutsTray({
  selectedLayout,
  layoutSchemaName,
  extraAttribute,
  ...list
}: LayoutsTrayProps) {
  // The schema name goes before the layout's own. A missing name counts as an empty one on both
  // sides, so a page without a name matches a layout without a name.
  const name = layoutSchemaName ?? selectedLayout?.name ?? '';
  return (
    <View>
      {extraAttribute && <AttributeTray attribute={extraAttribute} />}
      <LayoutsList {...list} isSelected={(layout) => (layout.name ?? '') === name} />
    </View>
  );
}

const styles = StyleSheet.create({
  layout: {
    alignSelf: 'flex-start',
    marginTop: MARGIN,
    marginLeft: PREVIEW_MARGIN_LEFT,
    borderWidth: PREVIEW_BORDER_WIDTH,
    borderColor: colors.layoutPreviewBorder,
  },
  selected: { borderColor: colors.selectedBorder },
  tray: { flexGrow: 0, backgroundColor: colors.white },
  row: { gap: 10, paddingHorizontal: 10, paddingTop: 10 },
});
