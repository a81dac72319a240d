/*
 * Shows a parcel's tracking code beside a button that opens the carrier's page. Code and link are
 * judged apart: an empty code gives way to a text that it isn't available yet, and an empty link
 * leaves out the button.
 */
import { StyleSheet, View } from 'react-native';
import { useHalf } from '../../../common/inputs/useHalf';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { openExternalUrl } from '../../../services/links/openExternalUrl';
import type { TrackingCode } from '../../../services/orders/orderRecords';

/**
 * `useHalf` is a hook called inside the markup. It must stay outside the `url` condition, so that
 * it runs on every render.
 */
export const TrackingCodeRow = ({ code, url, testID }: TrackingCode & { testID: string }) => (
  <View style={styles.row} {...namesOf(testID)}>
    <ThemeText
      small
      color={colors.fontPrimaryLight3}
      style={useHalf()}
      {...namesOf(`${testID}.code`)}
    >
      {code || tr('order_details.not_yet_available')}
    </ThemeText>
    {url ? (
      <ThemeButton
        secondary
        shrink
        theme="smallCentered"
        title={tr('order_details.track')}
        onPress={() => openExternalUrl(url)}
        testID={`${testID}.link`}
      />
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  // Carriers write codes without a blank.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
});
