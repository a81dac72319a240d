import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { TEXT_ELEMENT_PADDING_COEFFICIENT } from '../../services/render/fetchTextRenderUrl';
import { fontPreviewUrl } from './fontPreviewUrl';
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

export interface FontPreviewProps {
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

export function FontPreview({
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
      style={[styles.row, isSelected && optionStyles.selected, isDisabled && styles.disabled]}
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

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderWidth: 1,
    borderRadius: 2,
    borderColor: 'transparent',
  },
  disabled: { opacity: 0.5 },
});
