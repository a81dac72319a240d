/*
 * Draws the small label that carries a sale's text, or nothing when there is no text. The colour
 * it is given is never painted: it only picks a pair of fill and text colour from the design
 * system. A member gets one pair whatever the colour, the members' text where there is one, and a
 * logo beside it.
 */
import { Image, StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { ICONS } from '../../../common/images/ICONS';
import { wordsOf } from './wordsOf';

interface SaleTagProps {
  /** Nothing is drawn for an empty text or "blank". */
  title?: string;
  /** The discount for members; the public one stands in where there is none. */
  plusTitle?: string;
  color?: string;
  /** The customer gets members' prices. */
  isPlus?: boolean;
}

/**
 * The keys are in capitals because the colour is put in capitals before the lookup: '#fab150'
 * finds the tertiary pair.
 */
const looks: Record<string, { fill: string; text: string }> = {
  '#F1605D': { fill: colors.secondary10, text: colors.secondary90 },
  '#FAB150': { fill: colors.tertiary10, text: colors.tertiary90 },
  '#7DB0DE': { fill: colors.primary10, text: colors.primary90 },
};

const plusLook = { fill: colors.bmPlus10, text: colors.bmPlus70 };

export function SaleTag({ title, plusTitle, color = '', isPlus = false }: SaleTagProps) {
  if (!title || title === 'blank') return null;
  // A missing or unknown colour takes the '#F1605D' pair, so that entry has to stay in `looks`.
  const look = isPlus ? plusLook : (looks[color.toUpperCase()] ?? looks['#F1605D']!);
  return (
    <View style={[styles.tag, { backgroundColor: look.fill }]}>
      <BMText
        fontStyle="titleSmall"
        fontWeight="regular"
        center
        color={look.text}
        style={styles.text}
      >
        {(isPlus && plusTitle) || title}
      </BMText>
      {isPlus ? <Image source={ICONS.plusLogo} resizeMode="contain" style={styles.logo} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 4,
    paddingVertical: 1,
    paddingHorizontal: 8,
    borderRadius: 4,
  },
  text: wordsOf(14),
  logo: { width: 110, height: 16 },
});
