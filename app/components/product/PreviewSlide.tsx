import {
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { mm2px } from '../../design/structure/record/mm2px';
import type { DesignPicture } from '../../services/catalogue/designPictures';
import { useFittedSize } from './useFittedSize';

/** The frame that is chosen for a poster. The insets of its picture are in millimetres. */
export interface PreviewBinding {
  maskPos?: { ti: number; li: number; bi: number } | null;
  flatMaskUrl?: string | null;
  /** Shows the poster in the frame already. */
  previewUrl?: string | null;
}

/** Where the frame's picture lies over a preview of that size. */
export const frameMaskPosition = (
  { ti, li, bi }: { ti: number; li: number; bi: number },
  size: number,
) => ({
  top: -mm2px(0.65 * ti),
  left: -li / 2,
  right: 0,
  width: size + li,
  height: size + mm2px(bi + 0.6 * ti),
});

/** Room for it at both sides. */
const SHADOW = 6;

export interface PreviewSlideProps {
  preview: DesignPicture;
  /** Of the design, for those who don't see it. */
  name?: string;
  /** Of the square in which a product is shown by itself. */
  size: number;
  binding?: PreviewBinding | null;
  wallStyle?: StyleProp<ViewStyle>;
  /** Nothing of the product is there yet. */
  isLoading: boolean;
  onLoad: () => void;
}

/** One picture of a product: by itself, on a wall, or a drawing of the app's own. */
export function PreviewSlide({
  preview,
  name = '',
  size,
  binding,
  wallStyle,
  isLoading,
  onLoad,
}: PreviewSlideProps) {
  const { width } = useWindowDimensions();
  const square = { width: size, height: size };
  // The smallest phones are narrower than the picture.
  const fitting = { transform: [{ scale: Math.min(1, (width - 2 * SHADOW) / size) }] };
  const fitted = useFittedSize(typeof preview === 'string' ? preview : null, size);
  if (typeof preview !== 'string') {
    return (
      <View style={styles.slide}>
        <PreloadableImage
          source={preview}
          style={[square, fitting]}
          resizeMode="contain"
          alt={name}
        />
      </View>
    );
  }
  if (preview.includes('preview_on_wall_medium')) {
    return (
      <View style={styles.slide}>
        <PreloadableImage
          source={{ uri: preview }}
          style={[styles.wall, wallStyle as object]}
          resizeMode="cover"
          onLoad={onLoad}
          onError={onLoad}
          alt={name}
        />
      </View>
    );
  }
  const mask = binding && !binding.previewUrl && binding.flatMaskUrl ? binding : null;
  return (
    <View style={styles.slide}>
      <View style={[square, styles.place, fitting]}>
        <PreloadableImage
          source={preview ? { uri: preview } : null}
          style={[fitted.size, styles.shadow] as object}
          resizeMode="contain"
          onLoad={() => {
            fitted.onLoad();
            onLoad();
          }}
          onError={onLoad}
          alt={name}
        />
        {mask?.maskPos ? (
          <PreloadableImage
            source={{ uri: mask.flatMaskUrl! }}
            style={[styles.mask, frameMaskPosition(mask.maskPos, size)]}
            resizeMode="contain"
          />
        ) : null}
      </View>
      {isLoading && (
        <View style={styles.loading}>
          <LoadingScreen transparent />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  slide: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  wall: { width: '100%', height: '100%' },
  place: { alignItems: 'center', justifyContent: 'center' },
  shadow: {
    shadowColor: colors.shadow,
    shadowOffset: { width: 0, height: 2 },
    shadowRadius: SHADOW,
    shadowOpacity: 1,
  },
  mask: { position: 'absolute' },
  loading: { position: 'absolute', top: 100, alignSelf: 'center' },
});
