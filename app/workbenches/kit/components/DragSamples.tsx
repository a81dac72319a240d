/*
 * Shows photos that can be dragged onto pages, and writes the last drop into a status text. The
 * label of a photo travels as the argument of its Draggable, comes back in the drop event of the
 * page, and is joined there with the page's own label. Both rows must stay within the same
 * drag-and-drop context for this to work.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { colors } from '../../../common/designSystem/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { DragAndDropContext, Draggable, DropTarget } from '../../../platform/dragAndDrop';
import { Sample, Section } from './Section';

/**
 * The label is key, text and dragged value in one, so labels must be unique.
 */
const photos = Array.from({ length: 12 }, (_, index) => `Photo ${index + 1}`);
const pages = Array.from({ length: 12 }, (_, index) => `Page ${index + 1}`);

export function DragSamples() {
  // Dropping "Photo 3" on "Page 5" gives "Photo 3 on Page 5". The cast in the drop handler has to
  // match the arguments given to Draggable, as the compiler does not link them.
  const [answer, setAnswer] = useState('Nothing yet');
  return (
    <Section title="Drag and drop">
      <Sample name="Draggable, DropTarget">
        <ThemeText small role="status" testID="kit-drop">
          {answer}
        </ThemeText>
        <GestureHandlerRootView>
          <DragAndDropContext style={styles.area}>
            <ScrollView horizontal testID="kit-photos" contentContainerStyle={styles.row}>
              {photos.map((photo) => (
                <Draggable key={photo} arguments={{ photo }}>
                  <View style={styles.photo}>
                    <ThemeText tiny>{photo}</ThemeText>
                  </View>
                </Draggable>
              ))}
            </ScrollView>
            <ScrollView horizontal testID="kit-pages" contentContainerStyle={styles.row}>
              {pages.map((page) => (
                <DropTarget
                  key={page}
                  priority={1}
                  style={styles.page}
                  onDroppedOnTarget={({ nativeEvent }) =>
                    setAnswer(`${(nativeEvent.arguments as { photo: string }).photo} on ${page}`)
                  }
                >
                  <ThemeText tiny>{page}</ThemeText>
                </DropTarget>
              ))}
            </ScrollView>
          </DragAndDropContext>
        </GestureHandlerRootView>
      </Sample>
    </Section>
  );
}

/**
 * With gaps of 8, the photos take 12 × 64 + 88 = 856 and the pages 12 × 80 + 88 = 1048, so both
 * rows outgrow a phone in portrait and scroll.
 */
const styles = StyleSheet.create({
  area: { gap: 12 },
  row: { gap: 8, paddingVertical: 8 },
  photo: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary10,
  },
  page: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.neutral40,
  },
});
