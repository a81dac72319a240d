import { ScrollView, StyleSheet } from 'react-native';
import { colors } from '../../common/designSystem/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { DragSamples } from './components/DragSamples';
import { OverlaySamples } from './components/OverlaySamples';

/** What opens above a page, and what is dragged, as fingers and keys find it on every screen. */
export function KitPage() {
  const { top, bottom } = useInsets();
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: top + 24, paddingBottom: bottom + 48 }]}
    >
      <ThemeText h4 bold role="heading" aria-level={1}>
        UI kit
      </ThemeText>
      <OverlaySamples />
      <DragSamples />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.neutral10 },
  content: { width: '100%', maxWidth: 840, alignSelf: 'center', paddingHorizontal: 16, gap: 16 },
});
