/*
 * Draws a pressable row for one country: its flag, its translated name and the host of its shop.
 * One upper-case code picks all three, and whatever else the caller passes goes on to the
 * surrounding row.
 */
import { Image, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { getCountryFlag } from '../../localisation/locale';
import { SHOP_HOSTS } from '../../localisation/shopHosts';
import { tr } from '../../localisation/tr';
import type { TextKey } from '../../translations/en-XX';
import { MyAccountItem, type MyAccountItemProps } from './MyAccountItem';
import { toTitleCase } from './toTitleCase';

export type MyAccountItemCountryProps = MyAccountItemProps & { country: string };

/**
 * `row` is spread after the default `testID`, so a caller that passes its own replaces it.
 */
export function MyAccountItemCountry({ country, ...row }: MyAccountItemCountryProps) {
  // The lookups below use this as their key, so "se" has to become "SE" to reach `country.SE`. A
  // code without a host leaves the second line empty.
  const code = country.toUpperCase();
  return (
    <MyAccountItem testID="country_and_language.country" {...row}>
      <View style={styles.row}>
        <Image source={getCountryFlag(code)} style={styles.flag} />
        <View style={styles.texts}>
          <BMText fontStyle="bodyLarge" fontWeight="bold">
            {toTitleCase(tr(`country.${code}` as TextKey))}
          </BMText>
          <BMText fontStyle="bodySmall" color={colors.neutral70}>
            {/* A host may have a login before it. */}
            {SHOP_HOSTS[code]?.split('@').pop()}
          </BMText>
        </View>
      </View>
    </MyAccountItem>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  flag: { width: 32, height: 32 },
  texts: { flex: 1 },
});
