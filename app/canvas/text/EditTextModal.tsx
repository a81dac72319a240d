/*
 * Shows one text of a page in a full-screen field and reports what becomes of it. The text on
 * screen is worked out on each render: what was typed if there is anything, else the frame's
 * content, or nothing when that is just a hint. Typing and clearing both go through change, which
 * keeps the text here and offers it to the host. A host may store each change or wait for apply;
 * either way the typed text is dropped when another text is selected or the modal opens or closes.
 */
import { useEffect, useRef, useState } from 'react';
import {
  StyleSheet,
  TextInput,
  type TextInputInstance,
  useWindowDimensions,
  View,
} from 'react-native';
import { boxStyles } from '../../common/inputs/boxStyles';
import { Modal } from '../../common/modals/Modal';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useCoveredBottom } from '../../common/useCoveredBottom';
import { useInsets } from '../../common/useInsets';
import type { TextFrameSettings } from '../../design/structure/record/DesignStructure';
import { tr } from '../../localisation/tr';
import { CaptionLengthCounter } from './CaptionLengthCounter';
import { TextFrameDotsNavigator } from './TextFrameDotsNavigator';
import { TextModalHeader } from './TextModalHeader';

/**
 * The callbacks carry the words alone, not defaultContent or other settings.
 */
type TextContent = Pick<TextFrameSettings, 'content'>;

export interface EditTextModalProps {
  visible: boolean;
  title?: string;
  placeholder?: string;
  /** Of the text being typed. */
  frameTextMap?: TextFrameSettings | null;
  textFrameIndex: number;
  textFramesCount: number;
  /**
   * Caps the input and brings up the counter. Left out or 0, there is neither counter nor warning.
   */
  maxTextLength?: number;
  hideClear?: boolean;
  showTextFrameSelector?: boolean;
  /** Shows the sample of a new text as a hint. Without typing, the applied text is empty. */
  showAsHint?: boolean;
  /**
   * Has an effect only together with maxTextLength.
   */
  showTextPlacementWarning?: boolean;
  /** On every change. */
  updateFrameTextMap?: (change: TextContent) => void;
  /**
   * Gets the text on screen, also when nothing was typed.
   */
  onApplyButtonPress: (change: TextContent) => void;
  /**
   * Comes from the header's button; a close request from the modal itself is answered with
   * nothing.
   */
  onCancelButtonPress: () => void;
  /**
   * Gets the index of the text to go to, but the words of the one being left, so that the host can
   * keep them before it moves on.
   */
  onSelectTextFrame?: (textFrameIndex: number, change: TextContent) => void;
}

/** What the keyboard leaves of the window. A browser's window ends at the keyboard by itself. */
function useVisibleHeight() {
  const { height } = useWindowDimensions();
  // With a window 800 high and 300 covered at the bottom, 500 are left.
  return height - useCoveredBottom();
}

/** The whole screen for typing one text of a page. */
export function EditTextModal({
  visible,
  title = tr('card_editor.edit_text'),
  placeholder = tr('editor.new_text_box_text'),
  frameTextMap,
  textFrameIndex,
  textFramesCount,
  maxTextLength,
  hideClear = false,
  showTextFrameSelector = false,
  showAsHint = false,
  showTextPlacementWarning = false,
  updateFrameTextMap,
  onApplyButtonPress,
  onCancelButtonPress,
  onSelectTextFrame,
}: EditTextModalProps) {
  const { top } = useInsets();
  const visibleHeight = useVisibleHeight();
  const content = frameTextMap?.content ?? '';

  /** Nothing until the customer types: then the frame's own text counts. */
  const [typed, setTyped] = useState<string>();
  // The props that typed belongs to. Comparing them during render, not in an effect, lets React
  // start over before the old words show up in another text.
  const [seen, setSeen] = useState({ visible, textFrameIndex, content });
  if (
    seen.visible !== visible ||
    seen.textFrameIndex !== textFrameIndex ||
    seen.content !== content
  ) {
    // Without this the condition would still hold on the next pass, and rendering would never end.
    setSeen({ visible, textFrameIndex, content });
    // When both match, only the content differs, as when the host has stored a change.
    const isSameText = seen.visible === visible && seen.textFrameIndex === textFrameIndex;
    // After typing, the host's content replaces typed but does not reset it to undefined: under
    // showAsHint that would empty the field as soon as the host stored the first letter. For
    // another text, or on opening and closing, typed goes back to undefined.
    setTyped(isSameText && typed !== undefined ? content : undefined);
  }

  const input = useRef<TextInputInstance>(null);
  // The ref is null while no field is mounted, as when there is no frameTextMap; then nothing
  // happens.
  const focus = () => input.current?.focus();
  // The way to another text leads over a button; typing goes on at once.
  // biome-ignore lint/correctness/useExhaustiveDependencies: for each text anew
  useEffect(focus, [textFrameIndex]);

  // Has to stay below the hooks, which must run in the same order on every render.
  if (!frameTextMap) return <View />;
  // An empty typed text counts as typed, so a cleared field stays empty and does not fall back to
  // the content.
  const currentText = typed ?? (showAsHint ? '' : content);
  const change = (text: string) => {
    // Kept here too, so that the field follows the typing even if the host stores nothing before
    // apply.
    setTyped(text);
    updateFrameTextMap?.({ content: text });
  };

  return (
    <Modal
      visible={visible}
      transparent
      animationType="slide"
      // Android raises no keyboard for a field that has the focus before its window is there.
      onShow={focus}
      onRequestClose={() => {}}
      successor={`text.input.${textFrameIndex}`}
    >
      <View style={styles.window}>
        <View style={{ height: visibleHeight, paddingTop: top }}>
          <TextModalHeader
            title={title}
            showBorder
            testID="card_editor.edit_text_modal"
            onCancelButtonPress={onCancelButtonPress}
            onApplyButtonPress={() => onApplyButtonPress({ content: currentText })}
          />
          <TextInput
            ref={input}
            testID="card_editor.edit_text_modal.text_input"
            accessibilityLabel={title}
            multiline
            autoFocus
            value={currentText}
            placeholder={(showAsHint && frameTextMap.defaultContent) || placeholder}
            placeholderTextColor={colors.fontPrimaryLight4}
            maxLength={maxTextLength}
            onChangeText={(text) => change(text.trimStart())}
            style={[styles.input, boxStyles.withoutRing]}
          />
          {maxTextLength ? (
            <View style={styles.counter}>
              <CaptionLengthCounter textLength={currentText.length} maxTextLength={maxTextLength} />
            </View>
          ) : null}
          <View style={styles.controls}>
            {!hideClear && (
              <ThemeButton
                secondary
                shrink
                title={tr('card_editor.text_editor.clear')}
                testID="card_editor.edit_text_modal.clear"
                onPress={() => change('')}
                buttonStyle={styles.clear}
              />
            )}
            {showTextPlacementWarning && maxTextLength ? (
              <ThemeText small color={colors.fontSecondary} style={styles.warning}>
                {tr('card_editor.text_editor.text_placement_warning')}
              </ThemeText>
            ) : null}
          </View>
          {showTextFrameSelector && (
            <TextFrameDotsNavigator
              textFramesCount={textFramesCount}
              textFrameIndex={textFrameIndex}
              onSelectTextFrame={(index) => onSelectTextFrame?.(index, { content: currentText })}
            />
          )}
        </View>
      </View>
    </Modal>
  );
}

/**
 * The input has flex 1, so it gives up height when the keyboard makes the visible part smaller.
 */
const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: colors.white },
  input: {
    flex: 1,
    margin: 0,
    paddingHorizontal: 16,
    paddingVertical: 16,
    textAlignVertical: 'top',
    fontFamily: 'VeltraSans-Regular',
    fontSize: 21,
    lineHeight: 30,
    color: colors.fontPrimaryLight2,
  },
  counter: { paddingHorizontal: 16, paddingBottom: 8 },
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingBottom: 10,
  },
  clear: { height: 36, borderWidth: 1 },
  warning: { flex: 1, textAlign: 'right' },
});
