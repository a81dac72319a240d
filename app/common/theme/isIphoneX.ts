import { Dimensions, Platform } from 'react-native';

/** Long and short side of the notch devices that are recognised in portrait only. */
const PORTRAIT_SIZES = [
  [926, 428],
  [844, 390],
  [852, 393],
  [932, 430],
];

/** Whether this is an iPhone with a notch, by its window as it is now. */
export function isIphoneX() {
  if (Platform.OS !== 'ios') return false;
  const { width, height } = Dimensions.get('window');
  return (
    [812, 896].some((side) => width === side || height === side) ||
    PORTRAIT_SIZES.some(([long, short]) => height === long || width === short)
  );
}
