/*
 * The platform's activity indicator with a translated name, which a passed `aria-label` replaces.
 */
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { tr } from '../../localisation/tr';

export const Spinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator aria-label={tr('common.loading')} {...props} />
);
