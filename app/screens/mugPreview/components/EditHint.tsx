/*
 * Floats the tap-to-edit tooltip, centred, at the given distance from the bottom; it takes no
 * touches, so a tap reaches what lies beneath.
 */
import { StyleSheet, View } from 'react-native';
import { Tooltip } from '../../../common/banners/Tooltip';
import { tr } from '../../../localisation/tr';

export const EditHint = ({ bottom }: { bottom: number }) => (
  <View style={[styles.hint, { bottom }]}>
    <Tooltip text={tr('card_preview.tap_to_edit')} />
  </View>
);

const styles = StyleSheet.create({
  hint: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
});
