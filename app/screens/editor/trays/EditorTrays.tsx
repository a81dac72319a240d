/*
 * Draws the editor's bottom bar and, above it, the view of the entry that is open. The entries
 * come from the editor context, or from `trayEntries` by default, and are filtered against the
 * store. A press writes the chosen key and its mode to the store, and the selectors then bring the
 * new tray, so no choice is kept in local state. Entries with a route navigate away instead and
 * leave the choice alone.
 */
import { TrayBar, TrayTab } from '../../../components/pages/TrayBar';
import { clearCache } from '../../../design/structure/pages/layoutPageCache';
import { tr } from '../../../localisation/tr';
import { NavigationService } from '../../../navigation/NavigationService';
import { isInvalidDesignStructureSelector } from '../../../state/designOptionSelectors';
import * as editor from '../../../state/editor';
import { BottomTrayItemKey, EditorMode } from '../../../state/editor';
import { bottomTrayItemSelector, isStylingTextSelector } from '../../../state/editorSelectors';
import { shallowEqual, useDispatch, useSelector } from '../../../state/hooks';
import type { RootState } from '../../../state/types';
import { useEditor } from '../EditorContext';
import type { BottomTrayEntry } from './BottomTrayEntry';
import { trayEntries } from './trayEntries';

/**
 * Modes that go with a chosen entry. A key without a row here gets `EditorMode.DEFAULT` in
 * `press`, which also ends the mode of the entry before it.
 */
const MODES: Partial<Record<BottomTrayItemKey, EditorMode>> = {
  [BottomTrayItemKey.DELETE]: EditorMode.DELETE,
  [BottomTrayItemKey.TEXT]: EditorMode.TEXT_STYLING,
};

/**
 * Resolves a value that may be fixed or worked out from the state. Any function is taken for a
 * selector, so T itself must not be a function type.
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
  const label = tr(useSelector((state) => read(entry.translationKey, state)));
  const iconName = useSelector((state) => read(entry.iconName, state));
  return (
    <TrayTab
      label={label}
      iconName={iconName}
      isMaterialIcon={entry.isMaterialIcon}
      selected={selected}
      onPress={onPress}
      testID={testID}
    />
  );
}

interface BottomTrayProps {
  entries: readonly BottomTrayEntry[];
  open?: BottomTrayItemKey;
}

function BottomTray({ entries, open }: BottomTrayProps) {
  const dispatch = useDispatch();
  const { testID = '', resetZoom } = useEditor();

  // The order of the checks matters. A route is followed even if nothing else would change, and a
  // press on the entry already open stops before the cache, the mode and the zoom are touched.
  // Item and mode go in one dispatch, so no render sees the new tray with the old mode.
  function press({ key, route }: BottomTrayEntry) {
    if (route) return NavigationService.navigate(route);
    if (key === open) return;
    clearCache();
    dispatch(
      editor.setPartialState({ bottomTrayItem: key, mode: MODES[key] ?? EditorMode.DEFAULT }),
    );
    resetZoom();
  }

  return (
    <TrayBar>
      {entries.map((entry) => (
        <BottomTrayItem
          key={entry.key}
          entry={entry}
          selected={entry.key === open}
          onPress={() => press(entry)}
          testID={`${testID}.bottomTray.${entry.key}`}
        />
      ))}
    </TrayBar>
  );
}

/**
 * Builds a selector that returns a new array on each run, which is why the caller compares with
 * `shallowEqual`: the same entries in the same order cause no new render. An invalid design
 * structure gives an empty list, and with it neither tray nor bar.
 */
const getEntries = (all: readonly BottomTrayEntry[]) => (state: RootState) =>
  isInvalidDesignStructureSelector(state)
    ? []
    : all.filter(
        ({ isAvailable, view, hasModal, route }) =>
          (view || hasModal || route) && isAvailable(state),
      );

export function EditorTrays() {
  const { allowEmptyBottomTrayView, trays = trayEntries } = useEditor();
  const entries = useSelector(getEntries(trays), shallowEqual);
  const isBarHidden = useSelector(isStylingTextSelector);
  const chosen = useSelector(bottomTrayItemSelector);
  // A stored choice wins. Without one, the first available entry counts as open, unless the screen
  // allows an empty view. This fallback is not written to the store.
  const open = chosen || allowEmptyBottomTrayView ? chosen : entries[0]?.key;

  // Stays undefined when the open entry has been filtered out or has no view, such as one with
  // only a modal; then the bar stands alone.
  const Tray = entries.find(({ key }) => key === open)?.view;
  return (
    <>
      {Tray && <Tray />}
      {entries.length > 0 && !isBarHidden && <BottomTray entries={entries} open={open} />}
    </>
  );
}
