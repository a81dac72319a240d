import { StyleSheet, View } from 'react-native';
import { LowDPIInfoBar } from './LowDPIInfoBar';

/** What lies over the pages, and gives way while a frame is moved. */
export const PageOverlays = ({ isHidden }: { isHidden: boolean }) => (
  <View style={[styles.layer, isHidden && styles.hidden]}>
    <LowDPIInfoBar />
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 2, pointerEvents: 'box-none' },
  hidden: { display: 'none' },
});
