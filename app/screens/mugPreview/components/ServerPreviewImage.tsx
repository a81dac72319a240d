/*
 * Shows one picture by its address, fitted into the space it gets, with a press to edit and a hint
 * placed according to the room below it.
 */
import { memo, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { useFittedSize } from '../../../components/product/useFittedSize';
import { tr } from '../../../localisation/tr';
import { EditHint } from './EditHint';

interface ServerPreviewImageProps {
  /** Its address. */
  preview: string;
  /** Changes with the design, so that no older picture is shown in place of the new one. */
  previewUpdatedAt?: string;
  isEditable: boolean;
  isEditButtonHidden: boolean;
  onPressEdit: () => void;
  onLoad: () => void;
  onError: () => void;
}

/** The hint hangs right below the picture, or lies on one that leaves no room. */
const HINT_HEIGHT = 44;
const ON_PICTURE = 50;

export const ServerPreviewImage = memo(
  ({
    preview,
    previewUpdatedAt,
    isEditable,
    isEditButtonHidden,
    onPressEdit,
    onLoad,
    onError,
  }: ServerPreviewImageProps) => {
    const [space, setSpace] = useState({ width: 0, height: 0 });
    // An address that has a query already gets the time as one more parameter, otherwise the time
    // begins the query.
    const uri = `${preview}${preview.includes('?') ? '&' : '?'}updatedAt=${previewUpdatedAt}`;
    const { size, onLoad: measure } = useFittedSize(uri, space.width, space.height);
    // The picture is centred, so half of the free height is below it. In a space of 500, a picture
    // 300 high leaves 100 and the hint sits at 100 - 44 = 56. One 440 high leaves 30, too little,
    // and the hint goes onto the picture at 50.
    const below = (space.height - size.height) / 2;
    return (
      <Pressable
        role="button"
        aria-label={tr('card_preview.tap_to_edit')}
        disabled={!isEditable}
        onPress={onPressEdit}
        onLayout={({ nativeEvent: { layout } }) =>
          setSpace({ width: layout.width, height: layout.height })
        }
        style={styles.whole}
      >
        <PreloadableImage
          source={{ uri }}
          resizeMode="contain"
          onLoad={(event) => {
            // The same event serves both: the measuring places the hint, and the caller learns
            // that the picture is there.
            measure(event);
            onLoad();
          }}
          onError={onError}
          style={styles.whole}
        />
        {!isEditButtonHidden && (
          <EditHint bottom={below > HINT_HEIGHT ? below - HINT_HEIGHT : ON_PICTURE} />
        )}
      </Pressable>
    );
  },
);

const styles = StyleSheet.create({ whole: { width: '100%', height: '100%' } });
