import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { Spinner } from '../../common/loading/Spinner';
import { ShadowBox, type ShadowBoxMode } from '../../common/ShadowBox';
import { colors } from '../../common/theme/colors';
import { TrimIdEnum } from '../../products/finishes';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useSelector } from '../../state/hooks';
import { useFittedSize } from '../product/useFittedSize';

interface ServerThumbnailProps {
  uri: string | undefined;
  width: number;
  height: number;
  trimId?: number | string | null;
  /** Of a mug, whose picture goes all around it, only this half. */
  side?: 'mug_left' | 'mug_right';
  mode?: ShadowBoxMode;
  /** Also when there is no picture to be had. */
  onLoadEnd?: () => void;
  /** Drawn over the picture. */
  children?: ReactNode;
}

/** The shop's picture of a design, in a box that hugs it. */
export function ServerThumbnail({
  uri,
  width,
  height,
  trimId,
  side,
  mode = 'draftsList',
  onLoadEnd,
  children,
}: ServerThumbnailProps) {
  const { size, onLoad } = useFittedSize(uri, side ? width * 2 : width, height);
  // One that stands upright is a side already.
  const share = side && size.width > size.height ? 2 : 1;
  const [loadedUri, setLoadedUri] = useState<string>();
  const box = { width: size.width / share, height: size.height };
  const isRound = Number(trimId) === TrimIdEnum.ROUNDED_CORNERS;
  const radius = isRound ? 0.15 * box.width : 0;
  const isLoaded = loadedUri === uri;
  const finish = (hasFailed: boolean) => {
    isMissing.current = hasFailed;
    setLoadedUri(uri);
    onLoadEnd?.();
  };

  // What did not come is asked for again once the connection is back.
  const isOnline = useSelector(onlineStateSelector);
  const isMissing = useRef(false);
  const [attempt, setAttempt] = useState(0);
  useEffect(() => {
    if (isOnline && isMissing.current) setAttempt((before) => before + 1);
  }, [isOnline]);

  return (
    <ShadowBox mode={isLoaded ? mode : 'none'} borderRadius={radius}>
      <View style={[styles.box, box, { borderRadius: radius }]}>
        {uri ? (
          <PreloadableImage
            key={attempt}
            source={{ uri }}
            resizeMode="contain"
            style={[size, share === 2 && side === 'mug_right' && { marginLeft: -box.width }]}
            onLoad={(event) => {
              onLoad(event);
              finish(false);
            }}
            onError={() => finish(true)}
          />
        ) : (
          <MaterialIcon name="image" size={32} color={colors.greyCD} style={styles.missing} />
        )}
        {isLoaded ? children : null}
        {uri && !isLoaded ? <Spinner color="gray" style={styles.spinner} /> : null}
      </View>
    </ShadowBox>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', justifyContent: 'center' },
  spinner: { ...StyleSheet.absoluteFill },
  missing: { alignSelf: 'center' },
});
