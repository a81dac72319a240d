import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import type { SupportMenuEntry } from '../../../state/menu';
import { SupportMenuItem } from './SupportMenuItem';

const SupportSectionHeader = ({ title }: { title: string }) => (
  <BMText fontStyle="bodyLarge" fontWeight="bold" role="heading" style={styles.title}>
    {title}
  </BMText>
);

interface SupportMenuListProps {
  items: SupportMenuEntry[];
  header: ReactNode;
}

/** As sections, when an entry has some of its own; a page further down has rows alone. */
export function SupportMenuList({ items, header }: SupportMenuListProps) {
  if (!items.some((entry) => entry.items?.length)) {
    return items.map((item, index) => <SupportMenuItem key={index} item={item} />);
  }
  return (
    <>
      {header}
      {items.map(({ title, items: rows = [] }, section) => (
        <View key={section}>
          <SupportSectionHeader title={title} />
          {rows.map((item, index) => (
            <View key={index}>
              {index > 0 && <View style={styles.separator} />}
              <SupportMenuItem item={item} />
            </View>
          ))}
        </View>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: 20, paddingTop: 16, paddingBottom: 8, backgroundColor: 'white' },
  separator: {
    height: StyleSheet.hairlineWidth,
    marginHorizontal: 20,
    backgroundColor: colors.neutral30,
  },
});
