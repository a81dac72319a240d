/*
 * Gives a picker its header by handing the screen frame a title, a back button and a select-all
 * button, which all read the same route. It also hides the tab bar, and returns nothing to the
 * caller.
 */
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { PickerName } from '../../services/photoSelection/PickerParams';
import { useScreenFrame } from '../useScreenFrame';
import { SelectAllButton } from './SelectAllButton';
import { SelectPhotosBackButton } from './SelectPhotosBackButton';
import { SelectPhotosTitle } from './SelectPhotosTitle';

export type PickerScreenProps = ScreenProps<PickerName>;

/** The header that all pickers have; `onBack` runs after going back. */
export function usePickerHeader({ navigation, route }: PickerScreenProps, onBack?: () => void) {
  useScreenFrame({
    title: <SelectPhotosTitle route={route} />,
    left: <SelectPhotosBackButton navigation={navigation} route={route} onPress={onBack} />,
    right: <SelectAllButton route={route} />,
    tabBar: 'hidden',
  });
}
