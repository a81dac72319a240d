import { type ReactNode, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { tr } from '../../localisation/tr';
import { isMotionReduced } from '../../platform/isMotionReduced';
import { OptionButton } from './OptionButton';

/** What is left of the row when it counts as scrolled to its end. */
const END = 20;

/** A row of buttons, and one that leads to those beyond the window. */
export function ScrollingButtons({ children }: { children: ReactNode }) {
  const [hasMore, setHasMore] = useState(true);
  const row = useRef<ScrollViewInstance>(null);
  const offset = useRef(0);
  const { width } = useWindowDimensions();

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    offset.current = contentOffset.x;
    setHasMore(layoutMeasurement.width + contentOffset.x < contentSize.width - END);
  };
  const goOn = () =>
    row.current?.scrollTo({ x: offset.current + width, animated: !isMotionReduced() });

  return (
    <View style={styles.buttons}>
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={32}
        onScroll={follow}
        contentContainerStyle={styles.row}
      >
        {children}
      </ScrollView>
      {/* Its room stays: else the buttons would move under the finger that has just scrolled to them. */}
      <View style={styles.more}>
        {hasMore && (
          <OptionButton
            icon="arrow-forward-ios"
            testID="editor.text_more"
            accessibilityLabel={tr('common.next')}
            onPress={goOn}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { height: 44, flexDirection: 'row', alignItems: 'center' },
  row: { alignItems: 'center', paddingHorizontal: 10 },
  more: { width: 38 },
});
