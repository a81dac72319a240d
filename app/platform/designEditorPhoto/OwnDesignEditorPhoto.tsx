/*
 * Draws one photo of a design in its frame, turned as its transform says and cut off at the
 * frame's edges, or a grey field with a plus where there is no picture to show. Taps come through
 * the gesture, ears and keys through the spread properties, and both end in the same onPress.
 * Without onPress the gesture is off and the view is announced as an image.
 */
import { StyleSheet, View } from 'react-native';
import { GestureDetector, useTapGesture } from 'react-native-gesture-handler';
import { MATERIAL_ICONS } from '../icons/ICONS';
import { iconSet } from '../icons/iconSet';
import { noClickAfterTap } from '../noClickAfterTap';
import { pictures } from '../pictures';
import { pressedByEarOrKey } from '../pressedByEarOrKey';
import type { DesignEditorPhotoProps } from './types';

const Icon = iconSet(MATERIAL_ICONS);

/**
 * A sample counts as empty unless showSample is set, even though it has a uri. An angle of 0 adds
 * nothing to the style, so an unturned photo has no transform at all. The uri is also the key:
 * another photo gets a new image view and takes over nothing from the last one.
 */
export function OwnDesignEditorPhoto({
  testID,
  accessibilityLabel,
  style,
  source: { uri, isSample },
  photoTransform: { angle, imageFrame, isSpreadDesign },
  showSample,
  onPress,
}: DesignEditorPhotoProps) {
  // A tap ends where it began; a press would also follow after a drag.
  const tap = useTapGesture({
    runOnJS: true,
    enabled: !!onPress,
    maxDistance: 10,
    // @ts-expect-error: gesture-handler 3.3.0 forgets the detector's, and nothing below would scroll
    touchAction: 'manipulation',
    onActivate: () => onPress?.(),
  });
  return (
    <GestureDetector gesture={tap} touchAction="manipulation">
      <View
        {...noClickAfterTap}
        accessible
        style={[styles.frame, style]}
        testID={testID}
        {...(onPress
          ? { role: 'button', tabIndex: 0, ...pressedByEarOrKey(onPress) }
          : { role: 'img' })}
        accessibilityLabel={accessibilityLabel}
      >
        {uri && (!isSample || showSample) ? (
          <pictures.CachedImage
            key={uri}
            source={{ uri }}
            style={{
              position: 'absolute',
              ...imageFrame,
              ...(angle && {
                transformOrigin: isSpreadDesign ? 'top left' : 'center',
                transform: [{ rotate: `${angle}rad` }],
              }),
            }}
          />
        ) : (
          <View style={styles.empty}>
            <Icon name="add-circle" size={19} color="#666666" />
          </View>
        )}
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  empty: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#dbdbdb',
  },
});
