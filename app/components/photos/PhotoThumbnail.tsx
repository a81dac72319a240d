import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Thumbnail } from '../../common/images/Thumbnail';
import { Spinner } from '../../common/loading/Spinner';
import { colors } from '../../common/theme/colors';
import { SelectionCheckmark } from './SelectionCheckmark';

export interface PhotoThumbnailProps {
  uri: string;
  size: number;
  padding?: number;
  selected?: boolean;
  showCheckmark?: boolean;
}

/** Most pictures are there sooner, and a spinner that only flashes up disturbs. */
const PATIENCE = 400;

/** Draws itself once, unless the picture is late. */
const Picture = memo(
  ({ uri, size }: { uri: string; size: number }) => {
    const [isLate, setIsLate] = useState(false);
    const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
    useEffect(() => {
      timer.current ??= setTimeout(() => setIsLate(true), PATIENCE);
      return () => clearTimeout(timer.current);
    }, []);
    const settle = () => {
      clearTimeout(timer.current);
      // The picture may be there before the effect runs.
      timer.current ??= setTimeout(() => {}, 0);
      setIsLate(false);
    };
    return (
      <>
        <Thumbnail uri={uri} size={size} onLoad={settle} />
        {isLate && <Spinner color={colors.grey4} style={styles.spinner} />}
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
}: PhotoThumbnailProps) => (
  <View style={[styles.picture, { width: size, height: size, margin: padding }]}>
    {uri ? <Picture key={uri} uri={uri} size={size} /> : null}
    {showCheckmark && <SelectionCheckmark selected={selected} />}
  </View>
);

const styles = StyleSheet.create({
  // Dark enough to show a white logo.
  picture: { overflow: 'hidden', backgroundColor: colors.grayD6 },
  spinner: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
});
