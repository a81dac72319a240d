/*
 * Draws a white page with nothing but a heading, chosen by the name of the route it is mounted
 * under. The top inset is added to the padding, so that the heading stays clear of the status bar.
 */
import { useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BMText } from '../common/designSystem/BMText';
import { tr } from '../localisation/tr';
import type { TextKey } from '../translations/en-XX';

/**
 * Keyed by route name; a name that isn't here gets an empty heading.
 */
const titles: Record<string, TextKey> = {
  Home: 'home.home',
  MyAccount: 'home.account',
  Basket: 'basket.title',
};

/** Stands in a tab whose own first screen is still to come. */
export function PlainPage() {
  const { name } = useRoute();
  const { top } = useSafeAreaInsets();
  const title = titles[name];
  return (
    <View style={[styles.page, { paddingTop: top + 24 }]}>
      <BMText accessibilityRole="header" fontStyle="headlineMedium" fontWeight="bold">
        {title ? tr(title) : ''}
      </BMText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 20, backgroundColor: 'white' },
});
