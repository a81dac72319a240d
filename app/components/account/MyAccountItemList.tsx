import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { MyAccountItemCountry, type MyAccountItemCountryProps } from './MyAccountItemCountry';
import { MyAccountItemLanguage, type MyAccountItemLanguageProps } from './MyAccountItemLanguage';
import { MyAccountItemText, type MyAccountItemTextProps } from './MyAccountItemText';

/** What an entry has decides how its row looks. */
export type AccountItem =
  MyAccountItemCountryProps | MyAccountItemLanguageProps | MyAccountItemTextProps;

function AccountRow({ item }: { item: AccountItem }) {
  if ('country' in item) return <MyAccountItemCountry {...item} />;
  if ('language' in item) return <MyAccountItemLanguage {...item} />;
  return <MyAccountItemText {...item} />;
}

interface MyAccountItemListProps {
  data: readonly AccountItem[];
  label?: string;
  renderBottomSeparator?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A menu of the account, of help, or of what can be chosen. Its screen scrolls it. */
export const MyAccountItemList = ({
  data,
  label,
  renderBottomSeparator = false,
  style,
}: MyAccountItemListProps) => (
  <View style={style}>
    {label ? (
      <BMText fontStyle="bodyLarge" fontWeight="bold" role="heading" style={styles.label}>
        {label}
      </BMText>
    ) : null}
    {data.map((item, index) => (
      <View key={index}>
        {index > 0 && <View style={styles.separator} />}
        <AccountRow item={item} />
      </View>
    ))}
    {renderBottomSeparator && <View style={styles.separator} />}
  </View>
);

const styles = StyleSheet.create({
  label: { paddingHorizontal: 20, paddingTop: 16, paddingBottom: 8 },
  separator: {
    height: StyleSheet.hairlineWidth,
    marginHorizontal: 20,
    backgroundColor: colors.neutral30,
  },
});
