import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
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

/** A picture that the shop has drawn of the design. */
export const ServerPreviewImage = memo(
  ({
    preview,
    previewUpdatedAt,
    isEditable,
    isEditButtonHidden,
    onPressEdit,
    onLoad,
    onError,
  }: ServerPreviewImageProps) => (
    <Pressable
      role="button"
      aria-label={tr('card_preview.tap_to_edit')}
      disabled={!isEditable}
      onPress={onPressEdit}
      style={styles.whole}
    >
      <PreloadableImage
        source={{
          uri: `${preview}${preview.includes('?') ? '&' : '?'}updatedAt=${previewUpdatedAt}`,
        }}
        resizeMode="contain"
        onLoad={onLoad}
        onError={onError}
        style={styles.whole}
      />
      {!isEditButtonHidden && <EditHint bottom={50} />}
    </Pressable>
  ),
);

const styles = StyleSheet.create({ whole: { width: '100%', height: '100%' } });
