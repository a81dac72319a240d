/*
 * Draws the tabs at the bottom of the editor, one for each entry. A press either navigates to the
 * route of the entry or writes its key and the matching mode into the store. Which tab is open is
 * told from outside, so the bar keeps no state of its own.
 */
import { Platform, Pressable, StyleSheet, View } from 'react-native';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useInsets } from '../../../common/useInsets';
import { clearCache } from '../../../design/structure/pages/layoutPageCache';
import { tr } from '../../../localisation/tr';
import { NavigationService } from '../../../navigation/NavigationService';
import * as editor from '../../../state/editor';
import { BottomTrayItemKey, EditorMode } from '../../../state/editor';
import { useDispatch, useSelector } from '../../../state/hooks';
import type { RootState } from '../../../state/types';
import { useEditor } from '../EditorContext';
import type { BottomTrayEntry } from './BottomTrayEntry';
import { BottomTrayIcon } from './BottomTrayIcon';

/**
 * Keys that are not listed open in the default mode.
 */
const MODES: Partial<Record<BottomTrayItemKey, EditorMode>> = {
  [BottomTrayItemKey.DELETE]: EditorMode.DELETE,
  [BottomTrayItemKey.TEXT]: EditorMode.TEXT_STYLING,
};

/**
 * Entries may hold a plain value or a selector for it. Any function is taken for a selector, so T
 * itself must not be one; the cast is needed because typeof cannot rule that out.
 */
const read = <T,>(value: T | ((state: RootState) => T), state: RootState) =>
  typeof value === 'function' ? (value as (state: RootState) => T)(state) : value;

interface BottomTrayItemProps {
  entry: BottomTrayEntry;
  selected: boolean;
  onPress: () => void;
  testID: string;
}

function BottomTrayItem({ entry, selected, onPress, testID }: BottomTrayItemProps) {
  // Read within the item, so that a label that depends on the state redraws its own tab and not
  // the whole bar.
  const label = tr(useSelector((state) => read(entry.translationKey, state)));
  const iconName = useSelector((state) => read(entry.iconName, state));
  const color = selected ? colors.fontSecondaryLight1 : colors.fontPrimaryLight1;
  return (
    <Pressable
      role="tab"
      aria-selected={selected}
      {...namesOf(testID, Platform.OS === 'android' ? testID : label)}
      onPress={onPress}
      style={[styles.item, selected && styles.selected]}
    >
      <BottomTrayIcon
        name={iconName}
        color={color}
        selected={selected}
        isMaterialIcon={entry.isMaterialIcon}
      />
      <ThemeText
        tiny
        center
        color={color}
        numberOfLines={Platform.OS === 'web' ? 2 : 1}
        adjustsFontSizeToFit
      >
        {label}
      </ThemeText>
    </Pressable>
  );
}

/**
 * Without open no tab is selected, and a press on any of them goes through.
 */
interface BottomTrayProps {
  entries: readonly BottomTrayEntry[];
  open?: BottomTrayItemKey;
}

/** What the product can be made with; one of them is open above it. */
export function BottomTray({ entries, open }: BottomTrayProps) {
  const dispatch = useDispatch();
  const { testID = '', resetZoom } = useEditor();
  const { bottom } = useInsets();

  function press({ key, route }: BottomTrayEntry) {
    // A route leaves the open tab, the mode and the zoom as they are.
    if (route) return NavigationService.navigate(route);
    // A second press on the open tab must not throw the customer out of the current mode or reset
    // the zoom.
    if (key === open) return;
    // Emptied before the dispatch, so that what is drawn after the change finds no layouts from
    // before it.
    clearCache();
    dispatch(
      editor.setPartialState({ bottomTrayItem: key, mode: MODES[key] ?? EditorMode.DEFAULT }),
    );
    resetZoom();
  }

  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: bottom }]}>
      {entries.map((entry, index) => (
        <BottomTrayItem
          // Two of them may have the same key.
          key={`${entry.key} ${index}`}
          entry={entry}
          selected={entry.key === open}
          onPress={() => press(entry)}
          testID={`${testID}.bottomTray.${entry.key}`}
        />
      ))}
    </View>
  );
}

/**
 * Each item has the top border, and selecting one changes only its colour, so nothing shifts. The
 * inset is added below as padding, so the bar's white reaches the edge of the screen.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    minHeight: 58,
    backgroundColor: colors.white,
    boxShadow: '0 -1px 1px rgba(0, 0, 0, 0.15)',
  },
  item: {
    flex: 1,
    alignItems: 'center',
    paddingTop: 8,
    paddingHorizontal: 2,
    borderTopWidth: 1,
    borderColor: colors.border,
  },
  selected: { borderColor: colors.fontSecondary },
});
