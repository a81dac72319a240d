import { useLayoutEffect } from 'react';
import { hideTabBar } from '../../navigation/tabBar';
import type { PickerParams } from '../../services/photoSelection/PickerParams';
import type { HeaderNavigation } from '../headerNavigation';
import { SelectAllButton } from './SelectAllButton';
import { SelectPhotosBackButton } from './SelectPhotosBackButton';
import { SelectPhotosTitle } from './SelectPhotosTitle';

export interface PickerScreenProps {
  navigation: HeaderNavigation & {
    setOptions: (options: object) => void;
    push: (name: string, params?: object) => void;
  };
  route: { params?: PickerParams };
}

/** The header that all pickers have; `onBack` runs after going back. */
export function usePickerHeader({ navigation, route }: PickerScreenProps, onBack?: () => void) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: it never changes
  useLayoutEffect(() => {
    hideTabBar(navigation);
    navigation.setOptions({
      headerTitle: () => <SelectPhotosTitle route={route} />,
      headerLeft: () => (
        <SelectPhotosBackButton navigation={navigation} route={route} onPress={onBack} />
      ),
      headerRight: () => <SelectAllButton route={route} />,
    });
  }, []);
}
