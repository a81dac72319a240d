/*
 * Tells somebody whose membership payment failed what happened and offers to buy it again. The
 * caller owns the visibility: the close button, the sheet itself and the end of a repurchase share
 * one onClose, and no state is kept here. AddBmPlusButton does the adding and reports back through
 * onAfterAdd, which decides whether the basket opens.
 */
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { BottomSheet } from '../../common/modals/BottomSheet';
import { tr } from '../../localisation/tr';
import { AddBmPlusButton } from './AddBmPlusButton';
import { BMPlusLogo } from './BMPlusLogo';
import { goToBasket } from './goToBasket';
import { SheetCloseButton } from './SheetCloseButton';

interface BMPlusIncidentModalProps {
  isVisible: boolean;
  onClose: () => void;
}

/** The membership could not be charged, and is not one until it is bought again. */
export const BMPlusIncidentModal = ({ isVisible, onClose }: BMPlusIncidentModalProps) => (
  <BottomSheet
    isVisible={isVisible}
    onClose={onClose}
    dimming={0.6}
    right={<SheetCloseButton testID="bmplus_incident_modal.close" onPress={onClose} />}
    testID="BMPlusIncidentModal"
  >
    <View style={styles.body}>
      <BMPlusLogo />
      <View style={styles.title}>
        <MaterialCommunityIcon name="information" size={20} color={colors.destructive70} />
        <BMText
          fontStyle="titleMedium"
          fontWeight="bold"
          color={colors.destructive70}
          role="heading"
          style={styles.titleText}
        >
          {tr('bm_plus_incident_title')}
        </BMText>
      </View>
      <BMText fontStyle="bodyLarge" fontWeight="regular" center color={colors.destructive90}>
        {tr('bm_plus_incident_description')}
      </BMText>
      <AddBmPlusButton
        primary
        title={tr('bm_plus_repurchase_button')}
        onAfterAdd={(isAdded) => {
          // The sheet closes whether or not the membership was added, and before any navigation,
          // so that it does not stay open over the basket. With isAdded false people stay on the
          // screen they came from.
          onClose();
          if (isAdded) goToBasket();
        }}
      />
    </View>
  </BottomSheet>
);

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingBottom: 16 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  titleText: { flexShrink: 1 },
});
