import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { withColon } from '../../localisation/tr';

interface OptionCircleProps {
  caption: string;
  /** What is chosen now, for those who don't see it. */
  chosen?: string | null;
  onPress: () => void;
  testID?: string;
  children: ReactNode;
}

/** The round buttons under a product's picture: each opens the choice of one option. */
export const OptionCircle = ({ caption, chosen, onPress, testID, children }: OptionCircleProps) => (
  <View style={styles.slot}>
    <ThemeButton
      rounded
      secondary
      noBorder
      onPress={() => onPress()}
      testID={testID}
      accessibilityLabel={chosen ? `${withColon(caption)} ${chosen}` : caption}
      buttonStyle={styles.circle}
    >
      {children}
    </ThemeButton>
    <ThemeText tiny center color={colors.fontPrimaryLight3} aria-hidden>
      {caption}
    </ThemeText>
  </View>
);

const styles = StyleSheet.create({
  // Four of them fit side by side on the smallest phones; long words take a second line.
  slot: { width: 70, alignItems: 'center', marginTop: -5 },
  circle: {
    marginBottom: 5,
    backgroundColor: colors.white,
    shadowColor: colors.black,
    shadowOffset: { width: 0, height: 2 },
    shadowRadius: 6,
    shadowOpacity: 0.2,
    elevation: 4,
  },
});
