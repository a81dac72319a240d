import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** By then a double tap is over, and the sheet is there. */
const TOO_SOON = 300;

/**
 * Takes the taps that come at once with what has just opened. They were meant for something else:
 * many people tap everything twice, and an offer may open unasked under a finger.
 */
export function SoonTaps() {
  const [isSoon, setIsSoon] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsSoon(false), TOO_SOON);
    return () => clearTimeout(timer);
  }, []);
  // Android leaves out views that draw nothing.
  return (
    isSoon && (
      <View collapsable={false} style={styles.cover} onStartShouldSetResponder={() => true} />
    )
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    // Two fingers that come at once must not zoom a browser's page.
    ...({ touchAction: 'none' } as object),
  },
});
