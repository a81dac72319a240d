/*
 * Draws the first step of leaving: what the member has had from the membership, what would be
 * lost, the policy and a way to get help. The texts come from the details record, so the wording
 * is not decided here. The component keeps no state; its two buttons report the press and leave
 * the consequence to the callbacks of the popup.
 */
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { useLetterScale } from '../../../common/useLetterScale';
import { wholeWords } from '../../../common/wholeWords';
import { BMPlusLogo } from '../../../components/membership/BMPlusLogo';
import { AnalyticsPropertyValues } from '../../../services/analytics/AnalyticsPropertyValues';
import type { CancellationDetailsRecord } from '../../../state/bmPlusRecords';
import { CancellationHelp, Heading, Paragraph } from './CancellationHelp';
import { reportCancelPlus } from './reportCancelPlus';

/**
 * `onKeep` closes the popup and `onGoOn` turns to the reasons. Neither ends the membership; that
 * takes the final button of the next step.
 */
interface CancellationDetailsProps {
  details: CancellationDetailsRecord;
  onKeep: () => void;
  onGoOn: () => void;
}

/**
 * The record itself is present, as the popup mounts this step only with both records loaded. Its
 * single fields may be missing, hence the fallbacks below.
 */
export function CancellationDetails({ details, onKeep, onGoOn }: CancellationDetailsProps) {
  // Pairs of label and value. Missing figures become 0 and are shown as "0", while a missing date
  // stays undefined and turns into an empty text when drawn. With `||` an empty text for the
  // savings counts as missing, too.
  const columns = [
    [details.txtMemberSince, details.memberSinceDate],
    [details.txtMoneySaved, details.moneySaved || 0],
    [details.txtTotalOrders, details.totalOrders ?? 0],
  ];
  // Up to a letter scale of 1.3 the three columns share one row; above it, at 1.4 say, they may
  // wrap. Descriptions and review texts serve as keys, so each must be unique within its list. The
  // review heading hangs on a ternary because `length && ...` would put a bare 0 into the view,
  // which React Native does not accept outside a text.
  return (
    <>
      <BMText fontStyle="headlineSmall" fontWeight="bold" center role="heading">
        {details.txtTitle}
      </BMText>
      <View style={styles.box}>
        <BMPlusLogo isSmallLogo />
        <View style={[styles.columns, useLetterScale() > 1.3 && styles.wrapped]}>
          {columns.map(([title, value], index) => (
            <View key={index} style={[styles.column, wholeWords]}>
              <BMText fontStyle="bodySmall" fontWeight="regular" center>
                {title}
              </BMText>
              <BMText fontStyle="bodyMedium" fontWeight="bold" center>
                {String(value ?? '')}
              </BMText>
            </View>
          ))}
        </View>
      </View>
      <BMText fontStyle="bodyLarge" fontWeight="bold">
        {details.txtLoseBenefits}
      </BMText>
      {details.benefits?.map(({ imageUrl, description }) => (
        <View key={description} style={styles.row}>
          <PreloadableImage
            source={imageUrl ? { uri: imageUrl } : null}
            resizeMode="contain"
            style={styles.icon}
          />
          <Paragraph style={styles.grow}>{description}</Paragraph>
        </View>
      ))}
      <Heading>{details.txtTitle}</Heading>
      {details.reviews?.length ? <Heading>{details.txtReviewTitle}</Heading> : null}
      {details.reviews?.map(({ content, customerPhotoUrl, customerInfo }) => (
        <View key={content} style={styles.review}>
          <Paragraph>{content}</Paragraph>
          <View style={styles.row}>
            <PreloadableImage
              source={customerPhotoUrl ? { uri: customerPhotoUrl } : null}
              style={styles.face}
            />
            <BMText fontStyle="bodyMedium" fontWeight="bold" style={styles.grow}>
              {customerInfo}
            </BMText>
          </View>
        </View>
      ))}
      <View style={styles.line} />
      <Heading>{details.txtPolicyTitle}</Heading>
      <Paragraph>{details.txtPolicyDescription}</Paragraph>
      <CancellationHelp details={details} />
      <Button
        type="primary"
        size="large"
        title={details.txtNoKeepButton ?? ''}
        onPress={() => {
          // Both buttons here report with 2; the account card uses 1, the reasons 3 and the final
          // confirmation 4.
          reportCancelPlus(2, AnalyticsPropertyValues.KEEP_MEMBERSHIP);
          onKeep();
        }}
        testID="cancel_membership_popup.keep_membership"
      />
      <Button
        type="secondary"
        size="large"
        title={details.txtYesCancelButton ?? ''}
        onPress={() => {
          // Nothing is cancelled yet at this point. The final button reports the same value with
          // 3, so the number alone tells the two presses apart.
          reportCancelPlus(2, AnalyticsPropertyValues.CONFIRM_CANCELLATION);
          onGoOn();
        }}
        testID="cancel_membership_popup.cancel_membership"
      />
    </>
  );
}

/**
 * `grow` makes long texts wrap beside their picture instead of pushing past the edge. The radius
 * of `face` is half its side, 18 of 36, which makes the picture round.
 */
const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    gap: 12,
    paddingVertical: 16,
    paddingHorizontal: 10,
    borderRadius: 8,
    backgroundColor: colors.bmPlus10,
  },
  columns: { flexDirection: 'row', alignSelf: 'stretch', gap: 8 },
  wrapped: { flexWrap: 'wrap' },
  // The date needs more room than the number of orders.
  column: { flexGrow: 1, flexShrink: 1, gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1 },
  icon: { width: 40, height: 40 },
  review: { gap: 12, padding: 16, borderRadius: 8, backgroundColor: colors.neutral10 },
  face: { width: 36, height: 36, borderRadius: 18 },
  line: { height: 1, backgroundColor: colors.neutral20 },
});
