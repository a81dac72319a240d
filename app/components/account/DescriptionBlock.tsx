import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { namesOf } from '../../common/namesOf';

interface DescriptionBlockProps {
  description: string | string[];
  /** Stands out from the list below it. */
  isOnGround?: boolean;
  styleDescription?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
}

/** Says above or below a list what it is about. */
export const DescriptionBlock = ({
  description,
  isOnGround = false,
  styleDescription,
  testID,
  accessibilityLabel,
}: DescriptionBlockProps) => (
  <View style={[styles.block, isOnGround && styles.ground, styleDescription]}>
    {/* Browsers even out only the lines before a text's first break. */}
    {[description]
      .flat()
      .flatMap((text) => text.split('\n'))
      .map((line, index) => (
        <BMText
          key={index}
          fontStyle="bodyMedium"
          fontWeight="regular"
          center
          color={colors.neutral70}
          {...namesOf(testID, accessibilityLabel)}
        >
          {line}
        </BMText>
      ))}
  </View>
);

const styles = StyleSheet.create({
  block: { gap: 4, paddingHorizontal: 20, paddingVertical: 16 },
  ground: { backgroundColor: colors.neutral10 },
});
