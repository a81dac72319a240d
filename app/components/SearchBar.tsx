import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import {
  type LayoutChangeEvent,
  Platform,
  Pressable,
  StyleSheet,
  TextInput,
  View,
} from 'react-native';
import { BMText } from '../common/designSystem/BMText';
import { colors } from '../common/designSystem/colors';
import { FIELD_FONT_SIZE, scale } from '../common/designSystem/scale';
import { MaterialIcon } from '../common/icons/MaterialIcon';
import { boxStyles } from '../common/inputs/boxStyles';
import { useHalf } from '../common/inputs/useHalf';
import { useLetterScale } from '../common/useLetterScale';
import { tr } from '../localisation/tr';
import { type SearchMode, searchConfig } from './searchConfig';

/** What a letter of the hint takes, on an average. */
const LETTER = FIELD_FONT_SIZE * 0.52;

export interface SearchBarProps {
  /** The field itself; otherwise a button that looks like it and opens the search. */
  isEditable?: boolean;
  mode?: SearchMode;
  /** Without it, the field holds its own text. */
  value?: string;
  onChangeText?: (text: string) => void;
  submit?: () => void;
  endEditing?: () => void;
  /** Handed to the search screen that the button opens. */
  onClose?: () => void;
  onLayout?: (event: LayoutChangeEvent) => void;
}

export function SearchBar({
  isEditable = false,
  mode,
  value,
  onChangeText,
  submit,
  endEditing,
  onClose,
  onLayout,
}: SearchBarProps) {
  const navigation = useNavigation();
  const { searchResultsName, placeholderName } = searchConfig(mode);
  const placeholder = tr(placeholderName);
  const [room, setRoom] = useState(Number.POSITIVE_INFINITY);
  const half = useHalf();
  const hintWidth = placeholder.length * LETTER * useLetterScale();
  const magnifier = <MaterialIcon name="search" size={scale(18)} color={colors.neutral70} />;

  if (isEditable) {
    return (
      <View onLayout={onLayout} style={[styles.row, half]}>
        {magnifier}
        <TextInput
          autoFocus
          aria-label={placeholder}
          value={value}
          onChangeText={onChangeText}
          onSubmitEditing={() => submit?.()}
          // Browsers don't tell the end of editing.
          onBlur={() => endEditing?.()}
          // No field breaks its hint into lines.
          placeholder={hintWidth > room ? tr('search_short_placeholder') : placeholder}
          onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}
          placeholderTextColor={colors.neutral70}
          returnKeyType="search"
          style={[styles.input, boxStyles.withoutRing]}
        />
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      testID="search_bar"
      onLayout={onLayout}
      onPress={() => navigation.navigate(searchResultsName, { onClose })}
      style={styles.row}
    >
      {magnifier}
      <BMText
        fontStyle="bodyMedium"
        fontWeight="regular"
        color={colors.neutral70}
        numberOfLines={2}
        style={styles.placeholder}
      >
        {`${placeholder} `}
      </BMText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    margin: 16,
    padding: 12,
    borderWidth: 2,
    borderRadius: 10,
    borderColor: colors.primary70,
    backgroundColor: colors.white,
  },
  placeholder: { flexShrink: 1 },
  input: {
    flex: 1,
    minWidth: 0,
    // As high as the button's line of text, so that nothing jumps when the search opens.
    minHeight: scale(20),
    fontFamily: 'VeltraSans-Regular',
    fontSize: FIELD_FONT_SIZE,
    color: colors.neutral90,
    ...Platform.select({ android: { padding: 0 }, default: {} }),
  },
});
