import { Platform, type ViewProps } from 'react-native';

/** Of a button that can be on. Phones know no pressed ones: there it is said to be selected. */
export const saidAsOn = (isOn?: boolean): ViewProps =>
  Platform.OS === 'web' ? ({ 'aria-pressed': isOn } as ViewProps) : { 'aria-selected': isOn };
