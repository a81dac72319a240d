import { FlatList, StyleSheet } from 'react-native';
import { Draggable } from '../dragAndDrop';
import { pictures } from '../pictures';
import type { DesignEditorPhotoTrayProps } from './types';

export const OwnDesignEditorPhotoTray = ({ style, photos }: DesignEditorPhotoTrayProps) => (
  <FlatList
    horizontal
    style={style}
    contentContainerStyle={styles.row}
    data={photos}
    keyExtractor={(uri, index) => `${index} ${uri}`}
    renderItem={({ item: uri }) => (
      <Draggable
        style={styles.photo}
        arguments={{ type: 'TrayPhoto', uri, frameIndex: -1, x: 0, y: 0 }}
      >
        <pictures.CachedImage source={{ uri }} style={StyleSheet.absoluteFill} />
      </Draggable>
    )}
  />
);

const styles = StyleSheet.create({
  row: { gap: 8, paddingHorizontal: 8, alignItems: 'center' },
  photo: { width: 64, height: 64, borderRadius: 4, overflow: 'hidden' },
});
