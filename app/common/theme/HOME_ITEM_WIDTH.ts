/*
 * Half the window's width less 24, measured once at load: 390 gives 171.
 */
import { Dimensions } from 'react-native';

export const HOME_ITEM_WIDTH = Dimensions.get('window').width / 2 - 24;
