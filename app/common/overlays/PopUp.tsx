/*
 * Draws a card with a title, a cross and whatever view it was handed. The cross, a swipe down and
 * the back button all end in onHide. The card keeps no state about being open, so its owner has to
 * take it away.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLatest } from '../../helpers/useLatest';
import { tr } from '../../localisation/tr';
import { backButton } from '../../platform/backButton';
import type { PopUpParams } from '../../state/globalTemporary';
import { BMText } from '../designSystem/BMText';
import { colors } from '../designSystem/colors';
import { IconButton } from '../designSystem/IconButton';
import { useSwipeDown } from './useSwipeDown';

export interface PopUpProps {
  params: PopUpParams;
  onHide: () => void;
}

export function PopUp({ params: { title, view }, onHide }: PopUpProps) {
  // The effect below runs once per mount and would otherwise hold on to the onHide of the first
  // render. What backButton.onPress returns serves as the cleanup of that effect.
  const latestOnHide = useLatest(onHide);
  useEffect(
    () =>
      backButton.onPress(() => {
        latestOnHide.current();
        return true;
      }),
    [],
  );
  return (
    <View
      {...useSwipeDown(onHide)}
      {...({ role: 'dialog' } as object)}
      aria-label={title}
      style={styles.card}
    >
      <View style={styles.header}>
        <BMText fontStyle="titleMedium" fontWeight="bold" style={styles.title}>
          {title}
        </BMText>
        <IconButton
          type="text"
          iconName="close"
          size={24}
          tintColor={colors.bmPlus70}
          pressedBackColor="transparent"
          accessibilityLabel={tr('common.close')}
          onPress={onHide}
          style={styles.close}
        />
      </View>
      <View style={styles.body}>{view}</View>
    </View>
  );
}

/**
 * Title and cross share the header's width, 80% and 20%. Above the cross, 10 of padding less 2 of
 * margin makes the same 8 that the title has; below it, the margin of -10 cancels the padding, so
 * the larger touch area doesn't make the header higher.
 */
const styles = StyleSheet.create({
  card: {
    borderRadius: 4,
    backgroundColor: colors.white,
    shadowColor: colors.neutral90,
    shadowOffset: { width: 6, height: 12 },
    shadowOpacity: 0.8,
    shadowRadius: 12,
    elevation: 12,
  },
  header: { flexDirection: 'row', alignItems: 'flex-start' },
  title: { width: '80%', paddingTop: 8, paddingLeft: 16 },
  // Eight from the top, with room for a finger around the cross.
  close: { width: '20%', flexGrow: 0, paddingVertical: 10, marginTop: -2, marginBottom: -10 },
  body: { width: '100%', padding: 8, alignItems: 'center' },
});
