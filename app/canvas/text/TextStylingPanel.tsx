import { useCallback, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { SwitchWords, ToggleSwitch } from '../../common/inputs/ToggleSwitch';
import { colors as theme } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import type { TEXT_FORMATTING } from '../../design/formats/formatConstants';
import { MIN_PAGES_FOR_TEXT_ON_SPINE } from '../../design/formats/shortKey/spine';
import type { TextFrameSettings } from '../../design/structure/record/DesignStructure';
import { useLatest } from '../../helpers/useLatest';
import { formatNumber } from '../../localisation/formatNumber';
import { nameOfColour } from '../../localisation/nameOfColour';
import { tr } from '../../localisation/tr';
import { isMotionReduced } from '../../platform/isMotionReduced';
import { PhotobookEditorPageMode } from '../../state/photobookEditor';
import { ColorOptions } from './ColorOptions';
import { type EditorFontEntry, nameOfFont } from './editorFonts';
import { FontPicker } from './FontPicker';
import { FontSizeSlider } from './FontSizeSlider';
import { fontPreviewUrl } from './fontPreviewUrl';
import { HorizontalSeparator } from './HorizontalSeparator';
import { OptionButton } from './OptionButton';
import { TextAlignmentOptions } from './TextAlignmentOptions';
import { TextColorSwatch } from './TextColorSwatch';
import { TextEditorMode } from './TextEditorMode';
import { TextFormattingOptions } from './TextFormattingOptions';

/** What is left of the row when it counts as scrolled to its end. */
const END = 20;

export interface TextStylingPanelProps {
  /** Of the selected text. */
  frameTextMap?: TextFrameSettings | null;
  fonts: readonly EditorFontEntry[];
  colors: readonly string[];
  /** Points. */
  minFontSize: number;
  maxFontSize: number;
  updateFrameTextMap: (change: Partial<TextFrameSettings>) => void;
  onEditButtonPress?: () => void;
  onApplyButtonPress?: () => void;
  onDeleteButtonPress?: () => void;
  showDeleteTextBoxButton?: boolean;
  /** Of the photo book's editor. */
  pageMode?: PhotobookEditorPageMode;
  isTitleShownOnSpineHidden?: boolean;
  isTitleShownOnSpine?: boolean;
  canHaveTextOnSpine?: boolean;
  toggleTitleOnSpine?: (isShown: boolean) => void;
}

const Divider = () => <View style={styles.divider} />;

/** How a text looks, and the controls that change it. The host stores each change. */
export function TextStylingPanel({
  frameTextMap,
  fonts,
  colors,
  minFontSize,
  maxFontSize,
  updateFrameTextMap,
  onEditButtonPress,
  onApplyButtonPress,
  onDeleteButtonPress,
  showDeleteTextBoxButton = false,
  pageMode,
  isTitleShownOnSpineHidden = false,
  isTitleShownOnSpine = false,
  canHaveTextOnSpine = false,
  toggleTitleOnSpine,
}: TextStylingPanelProps) {
  const [mode, setMode] = useState(TextEditorMode.empty);
  const [hasMore, setHasMore] = useState(true);
  const row = useRef<ScrollViewInstance>(null);
  const offset = useRef(0);
  const { width: windowWidth } = useWindowDimensions();

  const toggleFormatting = useLatest((value: TEXT_FORMATTING) => {
    const set = frameTextMap?.textFormatting ?? [];
    const others = set.filter((other) => other !== value);
    updateFrameTextMap({ textFormatting: set.includes(value) ? others : [...others, value] });
  });
  const toggle = useCallback((value: TEXT_FORMATTING) => toggleFormatting.current(value), []);

  if (!frameTextMap || Object.keys(frameTextMap).length === 0) return <View />;
  const { fontFamily, fontSize, color = '', textFormatting, horizontalAlignment } = frameTextMap;
  const shownSize = fontSize ? formatNumber(fontSize) : '';
  const fontUrl = fontFamily && fontPreviewUrl(fontFamily, fontFamily);

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    offset.current = contentOffset.x;
    setHasMore(layoutMeasurement.width + contentOffset.x < contentSize.width - END);
  };

  return (
    <View style={styles.panel}>
      {pageMode === PhotobookEditorPageMode.COVER && !isTitleShownOnSpineHidden && (
        <>
          <View style={styles.spine}>
            <ToggleSwitch
              testID="editor.title_on_spine"
              accessibilityLabel={tr('photobook_settings.show_title_on_spine')}
              value={isTitleShownOnSpine}
              disabled={!canHaveTextOnSpine}
              onValueChange={toggleTitleOnSpine}
            />
            <SwitchWords
              disabled={!canHaveTextOnSpine}
              onPress={() => toggleTitleOnSpine?.(!isTitleShownOnSpine)}
              style={styles.spineLabel}
            >
              <ThemeText small disabled={!canHaveTextOnSpine}>
                {canHaveTextOnSpine
                  ? tr('photobook_settings.show_title_on_spine')
                  : tr('photobook_editor.show_title_on_spine_disabled', {
                      count: MIN_PAGES_FOR_TEXT_ON_SPINE,
                    })}
              </ThemeText>
            </SwitchWords>
          </View>
          <HorizontalSeparator />
        </>
      )}

      <View style={styles.buttons}>
        <ScrollView
          ref={row}
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          scrollEventThrottle={32}
          onScroll={follow}
          contentContainerStyle={styles.row}
        >
          {onApplyButtonPress && (
            <>
              <OptionButton
                icon="check"
                testID="card_editor.edit_text_apply"
                accessibilityLabel={tr('common.done')}
                onPress={onApplyButtonPress}
              />
              <Divider />
            </>
          )}
          <OptionButton testID="editor.edit_text" onPress={onEditButtonPress}>
            <ThemeText small>{tr('common.edit')}</ThemeText>
          </OptionButton>
          <Divider />
          <OptionButton
            testID="editor.text_font"
            accessibilityLabel={nameOfFont(fonts, fontFamily)}
            isSelected={mode === TextEditorMode.font}
            onPress={() => setMode(TextEditorMode.font)}
          >
            <PreloadableImage
              source={fontUrl ? { uri: fontUrl } : null}
              resizeMode="contain"
              style={styles.font}
            />
          </OptionButton>
          <Divider />
          <OptionButton
            testID="editor.text_size"
            accessibilityLabel={`${tr('font_size')} ${shownSize}`}
            isSelected={mode === TextEditorMode.size}
            onPress={() => setMode(TextEditorMode.size)}
          >
            <ThemeText small bold>
              {shownSize}
            </ThemeText>
          </OptionButton>
          <Divider />
          <TextColorSwatch
            color={color}
            testID="editor.text_color"
            accessibilityLabel={`${tr('card_editor.color')}: ${nameOfColour(color)}`}
            isSelected={mode === TextEditorMode.color}
            onSelect={() => setMode(TextEditorMode.color)}
          />
          <Divider />
          <TextFormattingOptions selectedValues={textFormatting} onSelect={toggle} />
          <Divider />
          <TextAlignmentOptions
            selectedValue={horizontalAlignment}
            onSelect={(alignment) => updateFrameTextMap({ horizontalAlignment: alignment })}
          />
          {showDeleteTextBoxButton && (
            <>
              <Divider />
              <OptionButton
                icon="delete"
                testID="editor.delete_text"
                accessibilityLabel={tr('common.delete')}
                onPress={onDeleteButtonPress}
              />
            </>
          )}
        </ScrollView>
        {/* Its room stays: else the buttons would move under the finger that has just scrolled to them. */}
        <View style={styles.more}>
          {hasMore && (
            <OptionButton
              icon="arrow-forward-ios"
              testID="editor.text_more"
              accessibilityLabel={tr('common.next')}
              onPress={() =>
                row.current?.scrollTo({
                  x: offset.current + windowWidth,
                  animated: !isMotionReduced(),
                })
              }
            />
          )}
        </View>
      </View>

      {mode !== TextEditorMode.empty && (
        <>
          <HorizontalSeparator />
          <View style={styles.options}>
            {mode === TextEditorMode.font && (
              <FontPicker
                fonts={fonts}
                selectedValue={fontFamily}
                onSelect={(chosen) => updateFrameTextMap({ fontFamily: chosen })}
              />
            )}
            {mode === TextEditorMode.size && (
              <FontSizeSlider
                minValue={minFontSize}
                maxValue={maxFontSize}
                step={1}
                selectedValue={fontSize}
                onSelect={(chosen) => updateFrameTextMap({ fontSize: chosen })}
              />
            )}
            {mode === TextEditorMode.color && (
              <ColorOptions
                colors={colors}
                selectedValue={color}
                onSelect={(chosen) => updateFrameTextMap({ color: chosen })}
              />
            )}
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { backgroundColor: theme.white },
  spine: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, paddingLeft: 16 },
  spineLabel: { flexShrink: 1 },
  buttons: { height: 44, flexDirection: 'row', alignItems: 'center' },
  row: { alignItems: 'center', paddingHorizontal: 10 },
  divider: { width: 1, height: 24, marginHorizontal: 8, backgroundColor: theme.border },
  font: { width: 160, height: 34 },
  more: { width: 38 },
  options: { height: 60, flexDirection: 'row', alignItems: 'center' },
});
