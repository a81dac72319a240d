/*
 * Draws the row of tabs at the foot of an editor. TrayBar only lays out its children, and TrayTab
 * holds no state: the parent says which tab is selected and acts on a press. From the selected
 * flag a tab derives its top border, its glyph colour and which picture of a pair is shown. The
 * icon's name decides between picture and glyph, and pictures are looked up first.
 */
import type { ReactNode } from 'react';
import { Image, Platform, Pressable, StyleSheet, View } from 'react-native';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../../common/icons/MaterialCommunityIcon';
import { MaterialIcon, type MaterialIconName } from '../../common/icons/MaterialIcon';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { wholeWords } from '../../common/wholeWords';
import { TRAY_ICON_IMAGES } from './TRAY_ICON_IMAGES';

export type TrayIconName =
  keyof typeof TRAY_ICON_IMAGES | MaterialIconName | MaterialCommunityIconName;

/**
 * `hasOwn` sees only the table's own keys, so a name inherited from Object.prototype isn't taken
 * for a picture. A true result also narrows the name's type for the lookup.
 */
const isPicture = (name: string): name is keyof typeof TRAY_ICON_IMAGES =>
  Object.hasOwn(TRAY_ICON_IMAGES, name);

interface BottomTrayIconProps {
  name: TrayIconName;
  color: string;
  selected: boolean;
  isMaterialIcon?: boolean;
}

/** One of the tray's own pictures, else a glyph. */
function BottomTrayIcon({ name, color, selected, isMaterialIcon }: BottomTrayIconProps) {
  // A name found in the table wins even if a glyph has the same name. Pictures ignore `color` and
  // `isMaterialIcon`.
  if (isPicture(name)) {
    return (
      <View style={styles.box}>
        <Image source={TRAY_ICON_IMAGES[name][selected ? 1 : 0]} style={styles.picture} />
      </View>
    );
  }
  const glyph = { size: 20, color, style: styles.box };
  // The flag chooses MaterialCommunityIcon; without it the name goes to MaterialIcon. The casts
  // check nothing, so the flag must fit the set that the name comes from.
  return isMaterialIcon ? (
    <MaterialCommunityIcon name={name as MaterialCommunityIconName} {...glyph} />
  ) : (
    <MaterialIcon name={name as MaterialIconName} {...glyph} />
  );
}

interface TrayTabProps {
  label: string;
  iconName: TrayIconName;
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
  // For the glyph alone. The label below keeps its colour in both states.
  const color = selected ? colors.fontSecondaryLight1 : colors.fontPrimaryLight1;
  return (
    <Pressable
      role="tab"
      aria-selected={selected}
      {...namesOf(testID, label)}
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
        color={colors.fontPrimaryLight1}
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
  // Added as padding inside the bar, so its white background reaches the screen's edge while the
  // tabs stay above the inset.
  const { bottom } = useInsets();
  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: bottom }]}>
      {children}
    </View>
  );
}

/**
 * Each item has a top border at all times and `selected` changes only its colour, so choosing a
 * tab doesn't shift what is in it. `flex: 1` gives the tabs equal widths.
 */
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
  box: { minHeight: 20, marginHorizontal: 3 },
  picture: { width: 17, height: 17, marginBottom: 3 },
});
