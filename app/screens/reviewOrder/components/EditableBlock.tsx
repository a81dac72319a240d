import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { useHalf } from '../../../common/inputs/useHalf';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';

interface EditableBlockProps {
  title?: string;
  onPress?: () => void;
  noBorder?: boolean;
  /** Says "Change" in place of the arrow. */
  changable?: boolean;
  smallTitle?: boolean;
  children?: ReactNode;
  testID?: string;
}

/** What was chosen for an order, and the way to choose anew. */
export const EditableBlock = ({
  title = '',
  onPress,
  noBorder = false,
  changable = false,
  smallTitle = false,
  children,
  testID,
}: EditableBlockProps) => (
  <Pressable
    role="button"
    onPress={onPress}
    style={({ pressed }) => [styles.block, !noBorder && styles.ruled, pressed && styles.pressed]}
    {...namesOf(testID)}
  >
    <View style={[styles.content, useHalf()]}>
      {title ? (
        <ThemeText base={!smallTitle} small={smallTitle} bold>
          {title}
        </ThemeText>
      ) : null}
      {children}
    </View>
    {changable ? (
      <ThemeText strong color={colors.fontSecondary}>
        {tr('common.change')}
      </ThemeText>
    ) : (
      <MaterialIcon name="chevron-right" size={24} color={colors.fontPrimaryLight3} />
    )}
  </Pressable>
);

const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 20,
    paddingVertical: 14,
  },
  ruled: { borderBottomWidth: 1, borderColor: colors.border },
  pressed: { opacity: 0.6 },
  content: { gap: 6 },
});
