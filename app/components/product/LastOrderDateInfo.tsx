/*
 * Turns a delivery status into a line of translated text, with an icon unless that is hidden. A
 * fixed table gives the text key, icon and colour for each status.
 */
import { Image, StyleSheet, View } from 'react-native';
import { LOD_ICONS, LOD_ICONS_SMALL } from '../../common/images/LOD_ICONS';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { LastOrderDateStatus } from '../../services/lastOrderDates/LastOrderDateStatus';

/**
 * The icon names are keys into both icon sets, the small and the normal one, so a new look needs
 * an icon in each.
 */
const LOOKS = {
  [LastOrderDateStatus.DELIVER_BEFORE_DATE]: {
    text: 'arrive_before_christmas',
    icon: 'green',
    color: colors.lodGreen,
  },
  [LastOrderDateStatus.MAYBE_DELIVER_BEFORE_DATE]: {
    text: 'not_likely_arrive_before_christmas',
    icon: 'yellow',
    color: colors.lodYellow,
  },
  [LastOrderDateStatus.NOT_DELIVER_BEFORE_DATE]: {
    text: 'not_arrive_before_christmas',
    icon: 'red',
    color: colors.lodRed,
  },
} as const;

export interface LastOrderDateInfoProps {
  lastOrderDateStatus?: LastOrderDateStatus | null;
  /** In the status's colour, with a smaller icon. */
  isColorful?: boolean;
  isIconHidden?: boolean;
}

/** Whether an order of today arrives before Christmas. */
export function LastOrderDateInfo({
  lastOrderDateStatus,
  isColorful = false,
  isIconHidden = false,
}: LastOrderDateInfoProps) {
  // The assertion only quiets the compiler: a null or unknown status finds no look, and nothing is
  // drawn.
  const look = LOOKS[lastOrderDateStatus!];
  if (!look) return null;
  const color = isColorful ? look.color : colors.grey82;
  // Splitting at the tags turns "Will <bold>not</bold> arrive" into "Will ", "not" and " arrive".
  // A translation without tags lands whole in the first part. Only one bold stretch is supported,
  // as parts after the third are dropped.
  const [before, bold, after] = tr(look.text).split(/<\/?bold>/);
  return (
    <View style={styles.row}>
      {!isIconHidden && <Image source={(isColorful ? LOD_ICONS_SMALL : LOD_ICONS)[look.icon]} />}
      <ThemeText tiny color={color} style={styles.text}>
        {before}
        {bold ? (
          <ThemeText tiny bold={!isColorful} color={color}>
            {bold}
          </ThemeText>
        ) : null}
        {after}
      </ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flexShrink: 1 },
});
