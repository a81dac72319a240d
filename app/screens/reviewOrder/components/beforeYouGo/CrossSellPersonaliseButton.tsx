import { View } from 'react-native';
import { ThemeButton } from '../../../../common/theme/ThemeButton';
import { tr } from '../../../../localisation/tr';
import { trackAnalyticsEvent } from '../../../../services/analytics/trackAnalyticsEvent';
import {
  buildCrossSellEventName,
  CrossSellButtonType,
} from '../../../../services/crossSell/buildCrossSellEventName';
import { openEditorFromCrossSellItem } from '../../../../services/crossSell/crossSellItemThunks';
import {
  CrossSellAction,
  CrossSellContext,
  type CrossSellItem,
  setIsCrossSellVisible,
} from '../../../../state/crossSell';
import { useDispatch } from '../../../../state/hooks';

interface Props {
  item: CrossSellItem;
  isDisabled: boolean;
}

export function CrossSellPersonaliseButton({ item, isDisabled }: Props) {
  const dispatch = useDispatch();

  async function personalise() {
    dispatch(setIsCrossSellVisible(false));
    try {
      await dispatch(
        openEditorFromCrossSellItem(item, true, {
          crossSellContext: CrossSellContext.BASKET,
          crossSellAction: CrossSellAction.ADD_TO_BASKET,
        }),
      );
      trackAnalyticsEvent(
        buildCrossSellEventName(item.productTypeId, CrossSellButtonType.PERSONALISE),
      );
    } catch {
      // The customer is back at the order.
    }
  }

  return (
    <View>
      <ThemeButton
        title={tr('view_design_family.personalize')}
        disabled={isDisabled}
        onPress={personalise}
      />
    </View>
  );
}
