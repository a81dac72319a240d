/*
 * Shows a text in HTML, with an optional heading, in a card over the screen. The parent holds the
 * visibility: the button and the overlay's own request to close both just call `onClose`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../common/designSystem/Button';
import { HtmlText } from '../common/html/HtmlText';
import { OverlayModal } from '../common/modals/OverlayModal';
import { TapCatcher } from '../common/modals/TapCatcher';
import { colors } from '../common/theme/colors';
import { ThemeText } from '../common/theme/ThemeText';
import { tr } from '../localisation/tr';

export interface HtmlInfoModalProps {
  title?: string;
  html: string;
  isVisible: boolean;
  /**
   * Has to set `isVisible` to false, as nothing here hides the card.
   */
  onClose: () => void;
}

/** A card with a text that the shop wrote. */
export const HtmlInfoModal = ({ title, html, isVisible, onClose }: HtmlInfoModalProps) => (
  <OverlayModal visible={isVisible} onRequestClose={onClose}>
    <View style={styles.page}>
      <TapCatcher style={styles.card}>
        <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
          {title ? (
            <ThemeText base bold center role="heading" style={styles.title}>
              {title}
            </ThemeText>
          ) : null}
          <HtmlText small html={html} />
        </ScrollView>
        <Button type="primary" size="large" title={tr('common.close')} onPress={onClose} />
      </TapCatcher>
    </View>
  </OverlayModal>
);

/**
 * `scroll` doesn't grow but may shrink: a short text leaves the card small, and a long one scrolls
 * once the card reaches 85% of the height, with the button still in view below.
 */
const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: 16 },
  card: { maxHeight: '85%', padding: 16, borderRadius: 12, backgroundColor: colors.white },
  scroll: { flexGrow: 0, flexShrink: 1, marginBottom: 16 },
  content: { paddingBottom: 8 },
  title: { marginBottom: 12 },
});
