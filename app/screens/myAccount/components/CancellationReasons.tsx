/*
 * Asks why the member is leaving and sends the cancellation. The choice is an index into the
 * options, and from it follow the marked radio, the comment field and whether the final button can
 * be pressed. Choice and comment are local state: they outlast a refused request, during which
 * this step stays mounted, but not the closing of the popup.
 */
import { useState } from 'react';
import { Image, Pressable, StyleSheet, TextInput, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { FIELD_FONT_SIZE } from '../../../common/designSystem/scale';
import { ICONS } from '../../../common/images/ICONS';
import { AnalyticsPropertyValues } from '../../../services/analytics/AnalyticsPropertyValues';
import { requestMembershipCancellation } from '../../../services/membership/cancelMembership';
import type {
  CancellationDetailsRecord,
  CancellationReasonsRecord,
} from '../../../state/bmPlusRecords';
import { useDispatch, useSelector } from '../../../state/hooks';
import { userSelectors } from '../../../state/userSelectors';
import { CancellationHelp, Paragraph } from './CancellationHelp';
import { reportCancelPlus } from './reportCancelPlus';

interface CancellationReasonsProps {
  details: CancellationDetailsRecord;
  reasons: CancellationReasonsRecord;
  onKeep: () => void;
}

/**
 * Enforced by the field through `maxLength`; `leave` does not measure the text again.
 */
const LONGEST_COMMENT = 500;

export function CancellationReasons({ details, reasons, onKeep }: CancellationReasonsProps) {
  const dispatch = useDispatch();
  const customerId = useSelector(userSelectors.getCustomerId);
  // Undefined means that nothing is chosen yet. Index 0 is a real choice, so checks must compare
  // with undefined and not test for a truthy value.
  const [chosen, setChosen] = useState<number>();
  const [comment, setComment] = useState('');
  const options = reasons.reasonsOptions ?? [];
  // Also undefined when the index lies beyond the list, which keeps the final button disabled.
  const reason = chosen === undefined ? undefined : options[chosen];

  function leave() {
    // Stops silently without a customer, a choice or a reason that has some text, so neither a
    // report nor a request goes out.
    if (!customerId || chosen === undefined || !reason?.option.trim()) return;
    // Options are counted from 1 in the report: index 2 gives `reason_for_leaving3`. The reason
    // goes out before the confirmation, and both before the request, so they are reported whether
    // or not the cancellation succeeds.
    reportCancelPlus(3, `${AnalyticsPropertyValues.REASON_FOR_LEAVING}${chosen + 1}`);
    reportCancelPlus(3, AnalyticsPropertyValues.CONFIRM_CANCELLATION);
    // The request carries the text of the option, not its key. Nothing is awaited here; the popup
    // learns from the store that sending is under way and lays its veil over this step.
    dispatch(requestMembershipCancellation(customerId, reason.option, comment));
  }

  // The comment field depends on the key "other" rather than on the option's text, which is only
  // for display. Input made of blanks alone becomes an empty string, while " too far " is kept as
  // typed. Trimming each change would swallow the blank after a word before the next one could be
  // typed.
  return (
    <>
      <BMText fontStyle="headlineSmall" fontWeight="bold" center role="heading">
        {reasons.title}
      </BMText>
      <Paragraph>{reasons.subtTitle}</Paragraph>
      <View role="radiogroup">
        {options.map(({ key, option }, index) => (
          <Pressable
            key={key}
            role="radio"
            aria-checked={index === chosen}
            onPress={() => setChosen(index)}
            style={({ pressed }) => [styles.option, pressed && styles.pressed]}
          >
            <Image
              source={index === chosen ? ICONS.optionSelected : ICONS.optionNotSelected}
              resizeMode="contain"
              style={styles.radio}
            />
            <Paragraph style={styles.text}>{option}</Paragraph>
          </Pressable>
        ))}
      </View>
      {reason?.key === 'other' && (
        <TextInput
          multiline
          autoFocus
          maxLength={LONGEST_COMMENT}
          value={comment}
          onChangeText={(text) => setComment(text.trim() ? text : '')}
          placeholder={reasons.helpTextPlaceHolder}
          placeholderTextColor={colors.neutral70}
          accessibilityLabel={reasons.helpTextPlaceHolder}
          testID="cancel_membership_popup.comment"
          style={styles.comment}
        />
      )}
      <Button
        type="primary"
        size="large"
        title={reasons.keepButton ?? ''}
        onPress={() => {
          // Reported before `onKeep`, which takes this step off the screen.
          reportCancelPlus(3, AnalyticsPropertyValues.KEEP_MEMBERSHIP);
          onKeep();
        }}
        testID="cancel_membership_popup.keep_membership_final"
      />
      <Button
        type="secondary"
        size="large"
        disabled={!reason}
        title={reasons.cancelButton ?? ''}
        onPress={leave}
        testID="cancel_membership_popup.cancel_membership_final"
      />
      <View style={styles.line} />
      <CancellationHelp details={details} />
    </>
  );
}

/**
 * Options are at least 48 high but may grow, and `text` lets a long reason wrap beside its radio.
 * `textAlignVertical` matters on Android, where a tall multiline field would otherwise centre its
 * text.
 */
const styles = StyleSheet.create({
  option: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  pressed: { opacity: 0.6 },
  radio: { width: 24, height: 24 },
  text: { flex: 1 },
  comment: {
    minHeight: 96,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.neutral70,
    fontFamily: 'VeltraSans-Regular',
    fontSize: FIELD_FONT_SIZE,
    color: colors.neutral90,
    textAlignVertical: 'top',
  },
  line: { height: 1, backgroundColor: colors.neutral20 },
});
