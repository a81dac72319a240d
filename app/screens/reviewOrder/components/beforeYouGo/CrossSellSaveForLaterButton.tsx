/*
 * Lets a personalised proposal that is not a photobook be saved for later. A press goes through
 * runCrossSellAction, which tracks it and deals with a failure, while the save itself is a
 * dispatched thunk. The local isSaved flag decides between the button and the line that says it is
 * saved.
 */
import { useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { MaterialIcon } from '../../../../common/icons/MaterialIcon';
import { colors } from '../../../../common/theme/colors';
import { commonStyles } from '../../../../common/theme/commonStyles';
import { ThemeText } from '../../../../common/theme/ThemeText';
import { tr } from '../../../../localisation/tr';
import { isPhotobookTypeId } from '../../../../products/productTypePredicates';
import { CrossSellButtonType } from '../../../../services/crossSell/buildCrossSellEventName';
import { saveCrossSellItemForLater } from '../../../../services/crossSell/crossSellItemThunks';
import type { CrossSellItem } from '../../../../state/crossSell';
import { useDispatch } from '../../../../state/hooks';
import { runCrossSellAction } from './runCrossSellAction';

export function CrossSellSaveForLaterButton({
  item,
  testID,
}: {
  item: CrossSellItem;
  testID: string;
}) {
  const dispatch = useDispatch();
  const [isSaved, setIsSaved] = useState(false);
  // The hooks above must stay before this return, since React needs them to run in the same order
  // at every render.
  if (!item.isPersonalized || isPhotobookTypeId(item.productTypeId)) return null;
  if (isSaved) {
    return (
      <View role="status" style={styles.row} testID={`${testID}.savedInfoText`}>
        <MaterialIcon name="check" size={16} color={colors.fontPrimaryLight3} />
        <ThemeText small color={colors.fontPrimaryLight3}>
          {tr('crosssell_saved_for_later')}
        </ThemeText>
      </View>
    );
  }
  const save = () =>
    runCrossSellAction(item.productTypeId, CrossSellButtonType.SAVE_FOR_LATER, async () => {
      // Set before the request, so the button gives way to the saved line at once and is not there
      // to be pressed again while the request runs.
      setIsSaved(true);
      try {
        await dispatch(saveCrossSellItemForLater(item));
      } catch (failure) {
        setIsSaved(false);
        // runCrossSellAction learns of the failure from this; swallowed here, it would offer no
        // second attempt.
        throw failure;
      }
    });
  return (
    <TouchableOpacity
      role="button"
      onPress={save}
      style={styles.row}
      testID={`${testID}.saveButton`}
    >
      <ThemeText small center style={commonStyles.link}>
        {tr('crosssell_save_for_later')}
      </ThemeText>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 },
});
