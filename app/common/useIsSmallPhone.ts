import { useWindowDimensions } from 'react-native';

/** There words and prices need the width, and what only decorates makes way. */
export const useIsSmallPhone = () => useWindowDimensions().width < 360;
