import { type ImageSourcePropType, StyleSheet } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { TextKey } from '../../translations/en-XX';
import { OptionCircle } from './OptionCircle';

export interface OptionSelectorButtonProps {
  /** What is chosen now; without it there is no button. */
  item?: { name?: string } | null;
  /** A text of the app by its key, or one of the shop's own. */
  title: string;
  onPress: () => void;
  /** A picture that ships with the app, or the address of one, in place of the name. */
  source?: ImageSourcePropType | null;
  uri?: string | null;
  /** Said of it, where it has a picture and no name. */
  chosen?: string | null;
  testID?: string;
}

/** Of "Portrait 50 x 70 cm", the circle has room for the numbers. */
const shorten = (name: string) => /\d+\s*[x×]\s*\d+/.exec(name)?.[0].replace(/\s/g, '') ?? name;

/** Shows what is chosen of an option, and opens the choice. */
export function OptionSelectorButton({
  item,
  title,
  onPress,
  source,
  uri,
  chosen = item?.name,
  testID,
}: OptionSelectorButtonProps) {
  if (!item) return null;
  const name = shorten(item.name ?? '');
  const picture = (source as number | null | undefined) ?? (uri ? { uri } : null);
  return (
    <OptionCircle
      caption={tr(title as TextKey) || title}
      chosen={chosen}
      onPress={onPress}
      testID={testID}
    >
      {picture ? (
        <PreloadableImage source={picture} style={styles.icon} resizeMode="contain" />
      ) : (
        <ThemeText bold center numberOfLines={2} size={name.length < 4 ? 18 : 12}>
          {name}
        </ThemeText>
      )}
    </OptionCircle>
  );
}

const styles = StyleSheet.create({ icon: { width: 30, height: 30 } });
