/*
 * Puts a proposed product into the basket without opening the editor. The work goes through
 * runCrossSellAction with the product type and the kind of button, and the result is kept locally
 * as a check mark. Whether something is being added at the moment comes from the parent.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../../common/icons/MaterialIcon';
import { colors } from '../../../../common/theme/colors';
import { ThemeButton } from '../../../../common/theme/ThemeButton';
import { tr } from '../../../../localisation/tr';
import { CrossSellButtonType } from '../../../../services/crossSell/buildCrossSellEventName';
import { addCrossSellItemToBasket } from '../../../../services/crossSell/crossSellItemThunks';
import type { CrossSellItem } from '../../../../state/crossSell';
import { useDispatch } from '../../../../state/hooks';
import { runCrossSellAction } from './runCrossSellAction';

interface Props {
  item: CrossSellItem;
  isLoading: boolean;
  isDisabled: boolean;
  testID: string;
}

export function CrossSellAddToBasketButton({ item, isLoading, isDisabled, testID }: Props) {
  const dispatch = useDispatch();
  // Lives as long as the mounted button; a new mount starts without the check mark.
  const [isAdded, setIsAdded] = useState(false);
  // Stands after the hooks, which must run in every render. Both conditions are needed: a product
  // that may go in directly still isn't offered so before it is personalised.
  if (!item.canBeAddedToBasketDirectly || !item.isPersonalized) return null;
  // The check mark follows the thunk's result. With false the button stays usable for another try,
  // and if the thunk throws, setIsAdded isn't reached at all.
  const add = () =>
    runCrossSellAction(item.productTypeId, CrossSellButtonType.ADD_TO_BASKET, async () =>
      setIsAdded(await dispatch(addCrossSellItemToBasket(item))),
    );
  return (
    <View>
      <ThemeButton
        secondary
        title={tr('view_design_family.add_to_basket')}
        disabled={isAdded || isDisabled}
        isLoading={isLoading}
        onPress={add}
        buttonStyle={[styles.button, isAdded && styles.added]}
        testID={testID}
      >
        {isAdded ? <MaterialIcon name="check" size={20} color={colors.primary} /> : null}
      </ThemeButton>
    </View>
  );
}

/**
 * An added button is disabled, yet gets full opacity and its own background, so that it reads as
 * done.
 */
const styles = StyleSheet.create({
  button: { flexDirection: 'row', justifyContent: 'center', gap: 6 },
  added: { opacity: 1, backgroundColor: colors.lightBlue2 },
});
