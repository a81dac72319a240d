import { ScrollView, StyleSheet } from 'react-native';
import { colors } from '../../common/designSystem/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { ButtonSamples } from './components/ButtonSamples';
import { DragSamples } from './components/DragSamples';
import { InputSamples } from './components/InputSamples';
import { NoticeSamples } from './components/NoticeSamples';
import { OverlaySamples } from './components/OverlaySamples';
import { PictureSamples } from './components/PictureSamples';
import { PriceSamples } from './components/PriceSamples';
import { ScrollSamples } from './components/ScrollSamples';
import { TextSamples } from './components/TextSamples';

/** Every shared component in every state, for those who build and test the app. */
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
      <ButtonSamples />
      <InputSamples />
      <PriceSamples />
      <ScrollSamples />
      <DragSamples />
      <NoticeSamples />
      <TextSamples />
      <PictureSamples />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.neutral10 },
  content: { width: '100%', maxWidth: 840, alignSelf: 'center', paddingHorizontal: 16, gap: 16 },
});
