/*
 * Confirms a completed cancellation in a bottom sheet, using the texts of the cancellation result
 * in the store. A separate flag decides whether the sheet is wanted, and `useTurn` decides when it
 * may appear. The sheet itself, its close button and the button at the bottom all clear that flag
 * and leave the result alone.
 */
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { ICONS } from '../../../common/images/ICONS';
import { BottomSheet } from '../../../common/modals/BottomSheet';
import { useTurn } from '../../../common/modals/turns';
import { SheetCloseButton } from '../../../components/membership/SheetCloseButton';
import { tr } from '../../../localisation/tr';
import { AnalyticsPropertyValues } from '../../../services/analytics/AnalyticsPropertyValues';
import { cancelPlusMembershipSelector } from '../../../state/bmPlusSelectors';
import { setCancelPlusDonePopup } from '../../../state/global';
import { isCancelPlusDonePopupShownSelector } from '../../../state/globalSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { reportCancelPlus } from './reportCancelPlus';

export function CancellationDonePopup() {
  const dispatch = useDispatch();
  const { height } = useWindowDimensions();
  // The question closes first.
  const isVisible = useTurn(useSelector(isCancelPlusDonePopupShownSelector));
  // The component also renders while no result exists, so an empty object stands in and the texts
  // come out blank.
  const result = useSelector(cancelPlusMembershipSelector) ?? {};
  const close = () => {
    dispatch(setCancelPlusDonePopup(false));
  };

  // The end date has a bold line of its own, so its placeholder is cut out: "Ends on
  // {bmplus_enddate}" becomes "Ends on". The address is put in by a function because a plain
  // replacement string would give `$&` and similar sequences a special meaning. Both calls replace
  // the first match only. The minimum height is 60% of the window, 480 for a height of 800.
  return (
    <BottomSheet
      isVisible={isVisible}
      onClose={close}
      right={<SheetCloseButton testID="cancellation_done_popup.close" onPress={close} />}
      style={{ minHeight: 0.6 * height }}
    >
      <ScrollView contentContainerStyle={styles.content}>
        <Image source={ICONS.tickIcon} resizeMode="contain" style={styles.tick} />
        <BMText fontStyle="titleLarge" fontWeight="bold" center role="heading">
          {result.title}
        </BMText>
        <BMText fontStyle="bodyLarge" fontWeight="regular" center>
          {(result.description ?? '').replace('{bmplus_enddate}', '').trim()}
          {'\n'}
          <BMText fontStyle="bodyLarge" fontWeight="bold">
            {result.endDate}
          </BMText>
        </BMText>
        <BMText fontStyle="bodyLarge" fontWeight="regular" center>
          {(result.confirmationEmailMsg ?? '').replace('{email}', () => result.email ?? '')}
        </BMText>
      </ScrollView>
      <View style={styles.footer}>
        <Button
          type="primary"
          size="large"
          title={result.txtDoneButton || tr('common.ok')}
          onPress={() => {
            // Only this button reports; closing the sheet in another way goes straight to `close`.
            reportCancelPlus(4, AnalyticsPropertyValues.DONE);
            close();
          }}
          testID="cancellation_done_popup.done"
        />
      </View>
    </BottomSheet>
  );
}

/**
 * The footer stands outside the scroll view, so its button stays in sight when the texts are long.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', gap: 16, paddingHorizontal: 20 },
  tick: { width: 48, height: 48 },
  footer: { paddingHorizontal: 20, paddingTop: 12 },
});
