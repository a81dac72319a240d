/*
 * Puts the shared title, back button and select-all button into the navigation header of a picker
 * screen and hides its tab bar. All of it is done once, when the screen mounts, in a layout
 * effect, so it comes before the first paint.
 */
import { useLayoutEffect } from 'react';
import type { HeaderNavigation } from '../../../components/headerNavigation';
import { SelectAllButton } from '../../../components/photos/SelectAllButton';
import { SelectPhotosBackButton } from '../../../components/photos/SelectPhotosBackButton';
import { SelectPhotosTitle } from '../../../components/photos/SelectPhotosTitle';
import { hideTabBar } from '../../../navigation/tabBar';
import type { PickerParams } from '../../../services/photoSelection/PickerParams';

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
    // These functions hold the `route` and `onBack` of the first render, so an `onBack` that
    // changes later is not picked up.
    navigation.setOptions({
      headerTitle: () => <SelectPhotosTitle route={route} />,
      headerLeft: () => (
        <SelectPhotosBackButton navigation={navigation} route={route} onPress={onBack} />
      ),
      headerRight: () => <SelectAllButton route={route} />,
    });
  }, []);
}
