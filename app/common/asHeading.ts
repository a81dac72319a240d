import type { TextProps } from 'react-native';

/** Of a heading's level, where it says none: a screen has one of the first. */
export const asHeading = ({ role }: TextProps) => (role === 'heading' ? 2 : undefined);
