/*
 * Shows a row of buttons for the look of the selected text and, below it, the fonts, sizes or
 * colours once one of these is opened. The panel's own state is just which of the three is open.
 * The look comes in through `frameTextMap`, each choice leaves through `updateFrameTextMap`, and
 * the controls show it when the host passes the changed text back.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { colors as theme } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import type { TEXT_FORMATTING } from '../../design/formats/formatConstants';
import type { TextFrameSettings } from '../../design/structure/record/DesignStructure';
import { useLatest } from '../../helpers/useLatest';
import { formatNumber } from '../../localisation/formatNumber';
import { nameOfColour } from '../../localisation/nameOfColour';
import { tr } from '../../localisation/tr';
import { PhotobookEditorPageMode } from '../../state/photobookEditor';
import { ColorOptions } from './ColorOptions';
import { type EditorFontEntry, nameOfFont } from './editorFonts';
import { FontPicker } from './FontPicker';
import { FontSizeSlider } from './FontSizeSlider';
import { fontPreviewUrl } from './fontPreviewUrl';
import { HorizontalSeparator } from './HorizontalSeparator';
import { OptionButton } from './OptionButton';
import { ScrollingButtons } from './ScrollingButtons';
import { TextAlignmentOptions } from './TextAlignmentOptions';
import { TextColorSwatch } from './TextColorSwatch';
import { TextEditorMode } from './TextEditorMode';
import { TextFormattingOptions } from './TextFormattingOptions';
import { TitleOnSpineSwitch } from './TitleOnSpineSwitch';

export interface TextStylingPanelProps {
  /** Of the selected text. */
  frameTextMap?: TextFrameSettings | null;
  /**
   * Offered in the picker, and also used to find the spoken name of the current typeface.
   */
  fonts: readonly EditorFontEntry[];
  /** Empty for a text in foil. */
  colors: readonly string[];
  /** Points. */
  minFontSize: number;
  maxFontSize: number;
  /**
   * Gets only the fields that change, such as `{ fontSize: 30 }`, so the host has to merge them
   * into the text.
   */
  updateFrameTextMap: (change: Partial<TextFrameSettings>) => void;
  /**
   * The edit button is there with or without this callback, while the apply button appears only if
   * its own callback is given.
   */
  onEditButtonPress?: () => void;
  onApplyButtonPress?: () => void;
  onDeleteButtonPress?: () => void;
  showDeleteTextBoxButton?: boolean;
  /** Of the photo book's editor. */
  pageMode?: PhotobookEditorPageMode;
  /**
   * Stronger than the three below: the switch is then left out even on a cover.
   */
  isTitleShownOnSpineHidden?: boolean;
  isTitleShownOnSpine?: boolean;
  /**
   * When false, the switch is still shown on a cover, but is told that a title on the spine is not
   * possible.
   */
  canHaveTextOnSpine?: boolean;
  toggleTitleOnSpine?: (isShown: boolean) => void;
}

const Divider = () => <View style={styles.divider} />;

/**
 * The offered values keep the names they have in the panel's props, so they can be passed on as
 * they are.
 */
interface StyleChoiceProps
  extends Pick<TextStylingPanelProps, 'fonts' | 'colors' | 'minFontSize' | 'maxFontSize'> {
  mode: TextEditorMode;
  text: TextFrameSettings;
  onChoose: (change: Partial<TextFrameSettings>) => void;
}

/** The fonts, sizes or colours that a text can have. */
const StyleChoice = ({ mode, text, onChoose, ...offered }: StyleChoiceProps) => (
  <View style={styles.options}>
    {mode === TextEditorMode.font && (
      <FontPicker
        fonts={offered.fonts}
        selectedValue={text.fontFamily}
        onSelect={(fontFamily) => onChoose({ fontFamily })}
      />
    )}
    {mode === TextEditorMode.size && (
      <FontSizeSlider
        minValue={offered.minFontSize}
        maxValue={offered.maxFontSize}
        step={1}
        selectedValue={text.fontSize}
        onSelect={(fontSize) => onChoose({ fontSize })}
      />
    )}
    {mode === TextEditorMode.color && (
      <ColorOptions
        colors={offered.colors}
        selectedValue={text.color ?? ''}
        onSelect={(color) => onChoose({ color })}
      />
    )}
  </View>
);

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
  // Lasts while the panel is mounted, also when another text is selected. Tapping the button of
  // the open choice leaves it open.
  const [chosenMode, setMode] = useState(TextEditorMode.empty);
  // The colours can run out while their choice is open, for example when a text in foil is
  // selected. The choice then closes, but `chosenMode` is kept, so it opens again once there are
  // colours.
  const isGone = chosenMode === TextEditorMode.color && colors.length === 0;
  const mode = isGone ? TextEditorMode.empty : chosenMode;

  // Holds the function of the newest render, and with it the current text and callback.
  const toggleFormatting = useLatest((value: TEXT_FORMATTING) => {
    const set = frameTextMap?.textFormatting ?? [];
    // Values without a button pass through untouched: taking 1 out of [0, 1] leaves [0], and
    // adding 2 to [0] gives [0, 2]. The result is a new array, as the memoised buttons would not
    // notice one changed in place.
    const others = set.filter((other) => other !== value);
    updateFrameTextMap({ textFormatting: set.includes(value) ? others : [...others, value] });
  });
  // Keeps one identity for the life of the panel, so the memoised formatting buttons are not drawn
  // again for each change of size or colour. It looks up `current` at the tap; binding that
  // function here would keep changing the text that was selected first.
  const toggle = useCallback((value: TEXT_FORMATTING) => toggleFormatting.current(value), []);

  // Has to stay below the hooks, which React needs to run in the same order on each render. An
  // object without fields counts as no selection.
  if (!frameTextMap || Object.keys(frameTextMap).length === 0) return <View />;
  const { fontFamily, fontSize, color = '', textFormatting, horizontalAlignment } = frameTextMap;
  // A missing size, or 0, shows as nothing.
  const shownSize = fontSize ? formatNumber(fontSize) : '';
  // The name of the typeface, written in that typeface. Without one there is no address, and the
  // button's picture gets no source.
  const fontUrl = fontFamily && fontPreviewUrl(fontFamily, fontFamily);

  // The swatch in the button row shows the current colour and ignores the one it hands back: a tap
  // there only opens the colours. Font, size and colour then go straight to the host from
  // `StyleChoice`, while formatting goes through `toggle`, which has to build the whole list
  // first.
  return (
    <View style={styles.panel}>
      {pageMode === PhotobookEditorPageMode.COVER && !isTitleShownOnSpineHidden && (
        <>
          <TitleOnSpineSwitch
            isOn={isTitleShownOnSpine}
            isPossible={canHaveTextOnSpine}
            onToggle={toggleTitleOnSpine}
          />
          <HorizontalSeparator />
        </>
      )}

      <ScrollingButtons>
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
        {colors.length > 0 && (
          <>
            <Divider />
            <TextColorSwatch
              color={color}
              testID="editor.text_color"
              accessibilityLabel={`${tr('card_editor.color')}: ${nameOfColour(color)}`}
              isSelected={mode === TextEditorMode.color}
              onSelect={() => setMode(TextEditorMode.color)}
            />
          </>
        )}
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
      </ScrollingButtons>

      {mode !== TextEditorMode.empty && (
        <>
          <HorizontalSeparator />
          <StyleChoice
            mode={mode}
            text={frameTextMap}
            {...{ fonts, colors, minFontSize, maxFontSize }}
            onChoose={updateFrameTextMap}
          />
        </>
      )}
    </View>
  );
}

/**
 * The fixed height of `options` keeps the panel equally high for fonts, sizes and colours, so
 * switching between them does not move what lies around it.
 */
const styles = StyleSheet.create({
  panel: { backgroundColor: theme.white },
  divider: { width: 1, height: 24, marginHorizontal: 8, backgroundColor: theme.border },
  font: { width: 160, height: 34 },
  options: { height: 60, flexDirection: 'row', alignItems: 'center' },
});
