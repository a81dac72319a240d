/*
 * Draws a row with a switch and a caption, either of which can ask the host for a new value. The
 * row keeps no state, so it shows a change once the host passes the new isOn back. While
 * isPossible is false, both parts get disabled, and the caption gives the least number of pages in
 * place of the setting's name.
 */
import { StyleSheet, View } from 'react-native';
import { SwitchWords, ToggleSwitch } from '../../common/inputs/ToggleSwitch';
import { ThemeText } from '../../common/theme/ThemeText';
import { MIN_PAGES_FOR_TEXT_ON_SPINE } from '../../design/formats/shortKey/spine';
import { tr } from '../../localisation/tr';

interface TitleOnSpineSwitchProps {
  isOn: boolean;
  /** Thin books have no room for it. */
  isPossible: boolean;
  /**
   * A press on the caption hands over the opposite of isOn: true when the switch is off. Without a
   * handler that press does nothing.
   */
  onToggle?: (isOn: boolean) => void;
}

/** Whether a book says its title on its spine, too. */
export const TitleOnSpineSwitch = ({ isOn, isPossible, onToggle }: TitleOnSpineSwitchProps) => (
  <View style={styles.spine}>
    <ToggleSwitch
      testID="editor.title_on_spine"
      accessibilityLabel={tr('photobook_settings.show_title_on_spine')}
      value={isOn}
      disabled={!isPossible}
      onValueChange={onToggle}
    />
    <SwitchWords disabled={!isPossible} onPress={() => onToggle?.(!isOn)} style={styles.label}>
      <ThemeText small disabled={!isPossible}>
        {isPossible
          ? tr('photobook_settings.show_title_on_spine')
          : tr('photobook_editor.show_title_on_spine_disabled', {
              count: MIN_PAGES_FOR_TEXT_ON_SPINE,
            })}
      </ThemeText>
    </SwitchWords>
  </View>
);

const styles = StyleSheet.create({
  spine: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, paddingLeft: 16 },
  label: { flexShrink: 1 },
});
