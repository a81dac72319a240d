/*
 * Draws the button with which a proposed item is opened in the editor. Its press handler comes
 * from usePersonalise, a hook, so it is made even while the button is disabled.
 */
import { View } from 'react-native';
import { ThemeButton } from '../../../../common/theme/ThemeButton';
import { tr } from '../../../../localisation/tr';
import type { CrossSellItem } from '../../../../state/crossSell';
import { usePersonalise } from './usePersonalise';

interface Props {
  item: CrossSellItem;
  isDisabled: boolean;
}

export const CrossSellPersonaliseButton = ({ item, isDisabled }: Props) => (
  <View>
    <ThemeButton
      title={tr('view_design_family.personalize')}
      disabled={isDisabled}
      onPress={usePersonalise(item)}
    />
  </View>
);
