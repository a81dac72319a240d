import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { tr } from '../../localisation/tr';
import type { TextKey } from '../../translations/en-XX';
import { OptionCircle } from './OptionCircle';

export interface OptionPickerButtonProps {
  titleKey: TextKey;
  onPress: () => void;
  source: ImageSourcePropType;
  chosen?: string | null;
}

/** Opens the choice of an option that has a picture of its own, such as frames. */
export const OptionPickerButton = ({ titleKey, source, ...button }: OptionPickerButtonProps) => (
  <OptionCircle {...button} caption={tr(titleKey)} testID={titleKey}>
    <Image source={source} style={styles.icon} resizeMode="contain" />
  </OptionCircle>
);

const styles = StyleSheet.create({ icon: { width: 30, height: 30 } });
