/*
 * Fills the page with one vertically centred message and, below it, a button that runs the
 * caller's handler. It keeps no state of its own.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';

export interface EmptyListViewProps {
  infoText: string;
  buttonText: string;
  onButtonPress: () => void;
  /**
   * Prefix for the test ids of both elements: "designs" gives "designs.empty_text" and
   * "designs.empty_button". Without it neither gets one.
   */
  testID?: string;
}

export const EmptyListView = ({
  infoText,
  buttonText,
  onButtonPress,
  testID,
}: EmptyListViewProps) => (
  <View style={styles.page}>
    <ThemeText
      base
      center
      color={colors.fontPrimaryLight3}
      testID={testID && `${testID}.empty_text`}
    >
      {infoText}
    </ThemeText>
    <ThemeButton
      secondary
      shrink
      title={buttonText}
      onPress={onButtonPress}
      testID={testID && `${testID}.empty_button`}
      buttonStyle={styles.button}
    />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', marginHorizontal: 15 },
  button: { marginTop: 15, alignSelf: 'center' },
});
