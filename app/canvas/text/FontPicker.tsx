import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useSelector } from '../../state/hooks';
import type { EditorFontEntry } from './editorFonts';
import { FontPreview } from './FontPreview';
import { moveListItem } from './moveListItem';

/** Its picture ships with the app, so that there is a choice without a connection. */
const isOpenSans = ({ fontName, displayName }: EditorFontEntry) =>
  fontName === 'OpenSans-Regular' && displayName === 'Open Sans';

export interface FontPickerProps {
  fonts: readonly EditorFontEntry[];
  selectedValue?: string;
  onSelect: (fontName: string) => void;
}

/** The typeface that a text has when the picker opens comes first, and stays there. */
export function FontPicker({ fonts, selectedValue = '', onSelect }: FontPickerProps) {
  const isOnline = useSelector(onlineStateSelector);
  const [initialFontName] = useState(selectedValue);
  const first = fonts.findIndex(({ fontName }) => fontName === initialFontName);

  return (
    <FlatList
      horizontal
      role="radiogroup"
      data={first < 0 ? fonts : moveListItem(fonts, first, 0)}
      extraData={[selectedValue, isOnline]}
      keyExtractor={({ fontName }) => fontName}
      initialNumToRender={6}
      maxToRenderPerBatch={6}
      windowSize={3}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.row}
      renderItem={({ item }) => (
        <FontPreview
          fontName={item.displayName}
          systemFontName={item.fontName}
          isSelected={item.fontName === selectedValue}
          isDisabled={!isOnline && !isOpenSans(item)}
          showDefault={!isOnline && isOpenSans(item)}
          onSelect={onSelect}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', paddingHorizontal: 10, gap: 4 },
});
