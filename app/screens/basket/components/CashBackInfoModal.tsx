/*
 * Shows the cash back terms in a bottom sheet: an introduction, a list of ticked points and a
 * button that leads to the full terms. Visibility belongs to the parent, and every way out of the
 * sheet goes through the one callback it passes in.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { BottomSheet } from '../../../common/modals/BottomSheet';
import { CloseButton } from '../../../common/theme/CloseButton';
import { tr } from '../../../localisation/tr';

/**
 * The constant assertion keeps the entries as literal types instead of plain strings. Each entry
 * is both the text to translate and the React key of its row, so entries must differ.
 */
const CHECKS = [
  'cash_back_terms_check_1',
  'cash_back_terms_check_2',
  'cash_back_terms_check_3',
] as const;

interface CashBackInfoModalProps {
  isVisible: boolean;
  /**
   * Called to close, whether by the sheet itself, the close button or the link to the terms; the
   * parent has to answer by turning isVisible off.
   */
  onPress: () => void;
}

export function CashBackInfoModal({ isVisible, onPress }: CashBackInfoModalProps) {
  const navigation = useNavigation();
  return (
    <BottomSheet
      isVisible={isVisible}
      onClose={onPress}
      title={tr('cash_back_terms_title')}
      right={<CloseButton onPress={onPress} testID="view_design_family.close" />}
    >
      <ScrollView contentContainerStyle={styles.content}>
        <BMText fontStyle="bodyLarge" fontWeight="regular" checkForBold>
          {tr('cash_back_terms_upper_text')}
        </BMText>
        {CHECKS.map((key) => (
          <View key={key} style={styles.row}>
            <MaterialCommunityIcon name="check" size={24} color={colors.bmPlus70} />
            <BMText fontStyle="bodyLarge" fontWeight="regular" checkForBold style={styles.text}>
              {tr(key)}
            </BMText>
          </View>
        ))}
        <Button
          type="text"
          size="large"
          title={tr('plus_terms_and_conditions')}
          onPress={() => {
            // The sheet is told to close before the terms screen opens, so that it does not stay
            // open over it.
            onPress();
            navigation.navigate('TermsAndConditions');
          }}
        />
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { padding: 20, gap: 16 },
  row: { flexDirection: 'row', gap: 12 },
  text: { flex: 1 },
});
