import type { ReactNode } from 'react';
import { Platform, Pressable, StyleSheet, View } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { wholeWords } from '../../common/wholeWords';
import { BottomTrayIcon } from './BottomTrayIcon';

interface TrayTabProps {
  label: string;
  iconName: string;
  isMaterialIcon?: boolean;
  selected: boolean;
  onPress: () => void;
  testID: string;
}

export function TrayTab({
  label,
  iconName,
  isMaterialIcon,
  selected,
  onPress,
  testID,
}: TrayTabProps) {
  const color = selected ? colors.fontSecondaryLight1 : colors.fontPrimaryLight1;
  return (
    <Pressable
      role="tab"
      aria-selected={selected}
      {...namesOf(testID, Platform.OS === 'android' ? testID : label)}
      onPress={onPress}
      style={[styles.item, selected && styles.selected]}
    >
      <BottomTrayIcon
        name={iconName}
        color={color}
        selected={selected}
        isMaterialIcon={isMaterialIcon}
      />
      <ThemeText
        tiny
        center
        color={color}
        numberOfLines={Platform.OS === 'web' ? 2 : 1}
        adjustsFontSizeToFit
      >
        {label}
      </ThemeText>
    </Pressable>
  );
}

/** At the foot of an editor: what its pages can be made with, a tab each. */
export function TrayBar({ children }: { children: ReactNode }) {
  const { bottom } = useInsets();
  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: bottom }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    minHeight: 58,
    backgroundColor: colors.white,
    boxShadow: '0 -1px 1px rgba(0, 0, 0, 0.15)',
  },
  item: {
    flex: 1,
    ...wholeWords,
    alignItems: 'center',
    paddingTop: 8,
    paddingBottom: 4,
    paddingHorizontal: 2,
    borderTopWidth: 1,
    borderColor: colors.border,
  },
  selected: { borderColor: colors.fontSecondary },
});
