import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { TEXT_ELEMENT_PADDING_COEFFICIENT } from '../../services/render/fetchTextRenderUrl';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useSelector } from '../../state/hooks';
import type { EditorFontEntry } from './editorFonts';
import { fontPreviewUrl } from './fontPreviewUrl';
import { moveListItem } from './moveListItem';
import { optionStyles } from './optionStyles';

const OPEN_SANS = require('../../../image/default_font_open_sans.png');

interface LoadedPreview {
  url: string | null;
  width: number;
  height: number;
}

/** By display name. Rows come and go as the list is scrolled; their pictures keep their sizes. */
const loadedFontPreviews = new Map<string, LoadedPreview>();

/** About the width of a letter, so that the list hardly moves while its pictures arrive. */
const LETTER = 0.35;

interface FontPreviewProps {
  /** Drawn in the typeface. */
  fontName: string;
  /** The typeface, as texts name it. */
  systemFontName: string;
  isSelected?: boolean;
  isDisabled?: boolean;
  /** The picture of Open Sans that ships with the app. */
  showDefault?: boolean;
  height?: number;
  onSelect?: (systemFontName: string) => void;
}

function FontPreview({
  fontName,
  systemFontName,
  isSelected = false,
  isDisabled = false,
  showDefault = false,
  height = 25,
  onSelect,
}: FontPreviewProps) {
  const [, setLoadedAt] = useState(0);
  const known = loadedFontPreviews.get(fontName);
  const preview = known ?? { url: fontPreviewUrl(fontName, systemFontName), width: 1, height: 1 };
  const isLoaded = preview.width > 1 && preview.height > 1;
  const width = isLoaded ? (preview.width / preview.height) * height : height;
  // The picture has a margin on both sides, which falls outside the box.
  const boxWidth = width / (1 + 2 * TEXT_ELEMENT_PADDING_COEFFICIENT);

  return (
    <Pressable
      role="radio"
      aria-checked={isSelected}
      aria-disabled={isDisabled}
      accessibilityLabel={fontName}
      testID={`font.${systemFontName}`}
      disabled={isDisabled}
      onPress={() => onSelect?.(systemFontName)}
      style={[styles.preview, isSelected && optionStyles.selected, isDisabled && styles.disabled]}
    >
      <View style={{ width: isLoaded ? boxWidth : fontName.length * height * LETTER, height }}>
        <PreloadableImage
          source={showDefault ? OPEN_SANS : { uri: preview.url ?? undefined }}
          resizeMode="contain"
          onLoad={({ nativeEvent: { source } }) => {
            if (known?.width === source.width && known.height === source.height) return;
            const { width, height } = source;
            loadedFontPreviews.set(fontName, { url: preview.url, width, height });
            setLoadedAt(Date.now());
          }}
          style={{
            position: 'absolute',
            left: (boxWidth - width) / 2,
            width: Math.round(width),
            height: Math.round(height),
            opacity: isLoaded ? 1 : 0,
          }}
        />
      </View>
    </Pressable>
  );
}

/** Its picture ships with the app, so that there is a choice without a connection. */
const isOpenSans = ({ fontName, displayName }: EditorFontEntry) =>
  fontName === 'OpenSans-Regular' && displayName === 'Open Sans';

function toFront(fonts: readonly EditorFontEntry[], isMeant: (font: EditorFontEntry) => boolean) {
  const index = fonts.findIndex(isMeant);
  return index < 0 ? fonts : moveListItem(fonts, index, 0);
}

export interface FontPickerProps {
  fonts: readonly EditorFontEntry[];
  selectedValue?: string;
  onSelect: (fontName: string) => void;
}

/**
 * The typeface that a text has when the picker opens comes first, and stays there. Without a connection
 * the one that can be chosen follows.
 */
export function FontPicker({ fonts, selectedValue = '', onSelect }: FontPickerProps) {
  const isOnline = useSelector(onlineStateSelector);
  const [initialFontName] = useState(selectedValue);
  const choice = isOnline ? fonts : toFront(fonts, isOpenSans);

  return (
    <FlatList
      horizontal
      role="radiogroup"
      data={toFront(choice, ({ fontName }) => fontName === initialFontName)}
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
  preview: {
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderWidth: 1,
    borderRadius: 2,
    borderColor: 'transparent',
  },
  disabled: { opacity: 0.5 },
});
