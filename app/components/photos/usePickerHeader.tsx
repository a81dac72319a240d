import type { PickerParams } from '../../services/photoSelection/PickerParams';
import type { HeaderNavigation } from '../headerNavigation';
import { useScreenFrame } from '../useScreenFrame';
import { SelectAllButton } from './SelectAllButton';
import { SelectPhotosBackButton } from './SelectPhotosBackButton';
import { SelectPhotosTitle } from './SelectPhotosTitle';

export interface PickerScreenProps {
  navigation: HeaderNavigation & { push: (name: string, params?: object) => void };
  route: { params?: PickerParams };
}

/** The header that all pickers have; `onBack` runs after going back. */
export function usePickerHeader({ navigation, route }: PickerScreenProps, onBack?: () => void) {
  useScreenFrame({
    title: <SelectPhotosTitle route={route} />,
    left: <SelectPhotosBackButton navigation={navigation} route={route} onPress={onBack} />,
    right: <SelectAllButton route={route} />,
    tabBar: 'hidden',
  });
}
