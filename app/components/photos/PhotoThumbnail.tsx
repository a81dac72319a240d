import { memo, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Thumbnail } from '../../common/images/Thumbnail';
import { colors } from '../../common/legacy/colors';
import { SelectionCheckmark } from './SelectionCheckmark';

export interface PhotoThumbnailProps {
  uri: string;
  size: number;
  padding?: number;
  selected?: boolean;
  showCheckmark?: boolean;
  onLoad?: () => void;
}

/** Most pictures are there sooner, and a spinner that only flashes up disturbs. */
const PATIENCE = 400;

function LoadingSpinner() {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return isLate ? <ActivityIndicator color={colors.grey4} style={styles.spinner} /> : null;
}

const Picture = memo(
  ({ uri, size, onLoad }: { uri: string; size: number; onLoad?: () => void }) => {
    const [isPhotoLoaded, setIsPhotoLoaded] = useState(false);
    return (
      <>
        <Thumbnail
          uri={uri}
          size={size}
          onLoad={() => {
            setIsPhotoLoaded(true);
            onLoad?.();
          }}
        />
        {isPhotoLoaded ? null : <LoadingSpinner />}
      </>
    );
  },
  (before, after) => before.uri === after.uri && before.size === after.size,
);

/** A square photo with its selection mark; a spinner until it has loaded. */
export const PhotoThumbnail = ({
  uri,
  size,
  padding = 0,
  selected = false,
  showCheckmark = false,
  onLoad,
}: PhotoThumbnailProps) => (
  <View style={[styles.box, { padding }]}>
    <View style={[styles.picture, { width: size, height: size }]}>
      {uri ? <Picture key={uri} uri={uri} size={size} onLoad={onLoad} /> : null}
      {showCheckmark && <SelectionCheckmark selected={selected} />}
    </View>
  </View>
);

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  picture: { backgroundColor: colors.grayf0 },
  spinner: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
});
