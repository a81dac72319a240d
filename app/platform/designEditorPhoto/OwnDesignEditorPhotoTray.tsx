/*
 * Shows photos as a strip that scrolls sideways, each in a Draggable whose arguments carry its
 * address to the drop target.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { Draggable } from '../dragAndDrop';
import { pictures } from '../pictures';
import type { DesignEditorPhotoTrayProps } from './types';

/**
 * The index in the key keeps a photo that is there twice apart: ['a', 'a'] gives "0 a" and "1 a".
 * The price is that photos behind an inserted one change their keys and are mounted anew.
 */
export const OwnDesignEditorPhotoTray = ({ style, photos }: DesignEditorPhotoTrayProps) => (
  <FlatList
    horizontal
    // Its photos are only dragged: the keyboard moves the strip.
    tabIndex={0}
    style={style}
    contentContainerStyle={styles.row}
    data={photos}
    keyExtractor={(uri, index) => `${index} ${uri}`}
    renderItem={({ item: uri, index }) => (
      <Draggable
        style={styles.photo}
        arguments={{ type: 'TrayPhoto', uri, frameIndex: -1, x: 0, y: 0 }}
      >
        <View style={StyleSheet.absoluteFill} testID={`tray.photo.${index}`}>
          <pictures.CachedImage source={{ uri }} style={StyleSheet.absoluteFill} />
        </View>
      </Draggable>
    )}
  />
);

const styles = StyleSheet.create({
  row: { gap: 8, paddingHorizontal: 8, alignItems: 'center' },
  // Dark enough to show a white logo.
  photo: {
    width: 64,
    height: 64,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: '#d6d6d6',
  },
});
