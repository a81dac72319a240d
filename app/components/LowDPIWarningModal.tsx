import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../common/designSystem/BMText';
import { Button } from '../common/designSystem/Button';
import { colors } from '../common/designSystem/colors';
import { FontStyle } from '../common/designSystem/FontStyle';
import { IconButton } from '../common/designSystem/IconButton';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../common/icons/MaterialCommunityIcon';
import { tr } from '../localisation/tr';

const Tip = ({ icon, text }: { icon: MaterialCommunityIconName; text: string }) => (
  <View style={styles.tip}>
    <View style={styles.tipIcon}>
      <MaterialCommunityIcon name={icon} size={24} color={colors.neutral90} />
    </View>
    <BMText fontStyle={FontStyle.bodyLarge} fontWeight="regular" fontSize={16} style={styles.text}>
      {text}
    </BMText>
  </View>
);

/** Says why a photo would print badly, and what helps. Fills what lies around it. */
export function LowDPIWarningModal({ onClose }: { onClose: () => void }) {
  const [areTipsOpen, setAreTipsOpen] = useState(true);
  return (
    <View style={styles.backdrop} role="dialog" aria-modal>
      <ScrollView style={styles.card} contentContainerStyle={styles.content}>
        <View style={styles.row}>
          <MaterialCommunityIcon name="alert-outline" size={40} color={colors.neutral90} />
          <BMText
            fontStyle={FontStyle.titleLarge}
            fontWeight="bold"
            fontSize={22}
            style={styles.text}
          >
            {tr('low_dpi_image.modal.title')}
          </BMText>
          <IconButton
            type="text"
            iconName="close"
            size={40}
            accessibilityLabel={tr('common.close')}
            style={styles.button}
            onPress={onClose}
          />
        </View>
        <BMText fontStyle={FontStyle.bodyLarge} fontWeight="regular" fontSize={16}>
          {tr('low_dpi_image.modal.subtitle')}
        </BMText>
        <View style={styles.tips}>
          <View style={styles.row}>
            <BMText
              fontStyle={FontStyle.bodyLarge}
              fontWeight="bold"
              fontSize={16}
              style={styles.text}
            >
              {tr('low_dpi_image.modal.tips.title')}
            </BMText>
            <IconButton
              type="text"
              iconName={areTipsOpen ? 'chevron-up' : 'chevron-down'}
              size={25}
              accessibilityLabel={tr('low_dpi_image.modal.tips.title')}
              style={styles.button}
              onPress={() => setAreTipsOpen(!areTipsOpen)}
            />
          </View>
          {areTipsOpen && (
            <>
              <Tip icon="image-sync-outline" text={tr('low_dpi_image.modal.tips.first')} />
              <Tip icon="magnify-minus-outline" text={tr('low_dpi_image.modal.tips.second')} />
            </>
          )}
        </View>
        <Button
          type="primary"
          size="large"
          title={tr('low_dpi_image.modal.button.ok')}
          onPress={onClose}
        />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    padding: 20,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
  card: { flexGrow: 0, borderRadius: 16, backgroundColor: colors.white },
  content: { padding: 24, paddingTop: 16, gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1 },
  button: { flexGrow: 0 },
  tips: {
    paddingLeft: 16,
    paddingVertical: 16,
    paddingRight: 8,
    gap: 8,
    borderRadius: 28,
    backgroundColor: colors.primary10,
  },
  tip: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tipIcon: { padding: 4, borderRadius: 8, backgroundColor: colors.primary50 },
});
