/*
 * Shows the store's promotions as a carousel and acts on a tap. A link opens as a web page or as a
 * link into the app; without one, the promotion's voucher is added. When the shop takes the
 * voucher, its code is kept in state for two seconds, and the slide with that code shows a notice.
 * `renderSlide` makes the tappable box with its size and notice, and `Slide` draws the picture and
 * words in it.
 */
import { useIsFocused } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useCallback, useEffect, useState } from 'react';
import {
  type ImageStyle,
  type ScaledSize,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { colors as palette } from '../../../common/designSystem/colors';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { Carousel } from '../../../common/pager/Carousel';
import { colors } from '../../../common/theme/colors';
import { PlaceholderLinkText } from '../../../common/theme/PlaceholderLinkText';
import { ScaleOnPress } from '../../../common/theme/ScaleOnPress';
import { wholeWords } from '../../../common/wholeWords';
import { VoucherAddedNotice } from '../../../components/catalogue/VoucherAddedNotice';
import { isRemoteUrl } from '../../../helpers/isRemoteUrl';
import { SECOND } from '../../../helpers/timeUnits';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { alertFailedChange } from '../../../services/cart/alertFailedChange';
import { cartVoucherAdd, isVoucherAdded } from '../../../services/cart/cartVoucherAdd';
import { openContentLink } from '../../../services/links/openContentLink';
import { openWebPage } from '../../../services/links/openWebPage';
import type { CreatePromotion } from '../../../state/contentfulCreate';
import { useDispatch, useSelector } from '../../../state/hooks';

interface RotatingPromotionsBannerProps {
  /** Of the box of each slide. */
  bannerStyle?: StyleProp<ViewStyle>;
  /** Of the picture, and of the area of its text. */
  imageStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

const INTERVAL = 4 * SECOND;
const ADDED_FOR = 2 * SECOND;
/**
 * Both sides together: a window of 390 leaves 366 for a slide.
 */
const SIDES = 24;
const GAP = 8;
/**
 * Upright at 390 x 844 a slide is 145 high, since 0.3 * 844 is more. Sideways 0.3 * 390 = 117 is
 * less and wins. A tablet of 800 x 1280 gets 145 * 1.5 = 217.5.
 */
const PICTURE_HEIGHT = 145;

/** Pictures and words grow on a tablet, or its wide slides would be mere strips. */
const growth = ({ width, height }: ScaledSize) => (Math.min(width, height) < 600 ? 1 : 1.5);

/** Held sideways, a phone shows products below them, too. */
const heightOf = (window: ScaledSize) =>
  Math.min(PICTURE_HEIGHT * growth(window), 0.3 * window.height);

/**
 * One shared array, because a new `[]` at each render would change the dependencies of
 * `renderSlide` each time.
 */
const NONE: readonly CreatePromotion[] = [];

/** What the shop promotes right now. A tap follows the promotion's link or takes its voucher. */
export function RotatingPromotionsBanner({
  bannerStyle,
  imageStyle,
  testID,
}: RotatingPromotionsBannerProps) {
  const isFocused = useIsFocused();
  const dispatch = useDispatch();
  const window = useWindowDimensions();
  const { width } = window;
  const promotions = useSelector((state) => state.contentfulCreate.promotions) ?? NONE;
  // The code and not a flag, so that the notice lands on the slide whose voucher was taken. Empty
  // means no notice.
  const [addedCode, setAddedCode] = useState('');

  useEffect(() => {
    // A second code within the two seconds clears the first timer and gets its full time. Taking
    // the same code again changes no state, so it doesn't prolong the notice.
    if (!addedCode) return;
    const timer = setTimeout(() => setAddedCode(''), ADDED_FOR);
    return () => clearTimeout(timer);
  }, [addedCode]);

  const slideWidth = width - SIDES;
  // `addedCode` has to be among the dependencies, or the carousel would keep a function that never
  // draws the notice.
  const renderSlide = useCallback(
    (index: number, isCopy: boolean) => {
      async function takeVoucher(code: string) {
        const answer = await dispatch(cartVoucherAdd(code));
        if (code) alertFailedChange(answer);
        // The notice waits for the shop's answer; a tap alone doesn't show it.
        if (isVoucherAdded(answer)) setAddedCode(code);
      }

      function press({ name, referenceUrl, voucher }: CreatePromotion) {
        // Counts from 1 and finds the first promotion of that name. With web, app, good, app, a
        // tap on the fourth is tracked as 2, so promotions that share a name share a position.
        const position = promotions.findIndex((promotion) => promotion.name === name) + 1;
        trackAnalyticsEvent(`${AnalyticsEvent.ROTATING_BANNER}${position}`, {}, [
          AnalyticsProvider.FIREBASE,
        ]);
        // A link goes before a voucher: a promotion that has both only follows its link.
        if (!referenceUrl) takeVoucher(voucher?.code ?? '');
        else if (isRemoteUrl(referenceUrl)) openWebPage(referenceUrl);
        else openContentLink(referenceUrl);
      }

      // Relies on the carousel asking for indexes from 0 up to `count` - 1.
      const promotion = promotions[index]!;
      const code = promotion.voucher?.code;
      // Only neighbours need a gap: at a window of 390 a lone slide is 366 wide, one of several
      // 358.
      const pictureWidth = slideWidth - (promotions.length > 1 ? GAP : 0);
      // Copies are taken out of the tab order, so the keyboard doesn't stop twice at one
      // promotion. A slide without text is read out by its name, 'summer-sale' as "summer sale".
      return (
        <ScaleOnPress
          tabIndex={isCopy ? -1 : 0}
          // Where the words are part of the picture.
          aria-label={promotion.text ? undefined : promotion.name?.replaceAll('-', ' ')}
          style={styles.round}
          onPress={() => press(promotion)}
          containerStyle={[
            styles.box,
            { width: pictureWidth, minHeight: heightOf(window) },
            bannerStyle,
          ]}
        >
          <Slide promotion={promotion} window={window} imageStyle={imageStyle} />
          {code && code === addedCode ? <VoucherAddedNotice style={styles.added} /> : null}
        </ScaleOnPress>
      );
    },
    [promotions, addedCode, window, slideWidth, bannerStyle, imageStyle, dispatch],
  );

  // Stands after the hooks, and keeps the carousel from being drawn with a count of 0.
  if (promotions.length === 0) return null;
  return (
    <View testID={testID} style={styles.banner}>
      <Carousel
        count={promotions.length}
        width={width}
        slideWidth={slideWidth}
        interval={INTERVAL}
        isPaused={!isFocused}
        renderSlide={renderSlide}
      />
    </View>
  );
}

interface SlideProps {
  promotion: CreatePromotion;
  window: ScaledSize;
  imageStyle?: StyleProp<ViewStyle>;
}

/**
 * Has two layouts. Over a picture, the words keep to the left part of the window, on a dark
 * gradient that fades to the right so that they stay readable. Without one, they are centred on a
 * plain ground and may take 0.9 of the window's width.
 */
function Slide({ promotion: { text, bannerUrl, fontStyle }, window, imageStyle }: SlideProps) {
  const { width } = window;
  const grown = growth(window);
  // Used where the content gives no size or 0, since `||` passes over both. On a tablet 18 becomes
  // 18 * 1.5 = 27, and the line height over a picture grows alike from 24 to 36.
  const usualSize = bannerUrl ? 18 : 25;
  return (
    <>
      {bannerUrl ? (
        <PreloadableImage
          source={{ uri: bannerUrl }}
          resizeMode="cover"
          style={[styles.picture, imageStyle as StyleProp<ImageStyle>]}
        />
      ) : null}
      <View style={[styles.caption, !bannerUrl && styles.plain, imageStyle]}>
        {bannerUrl && text ? (
          <LinearGradient
            colors={['rgba(0, 0, 0, 0.6)', 'rgba(0, 0, 0, 0.5)', 'rgba(0, 0, 0, 0)']}
            locations={[0, 0.55, 1]}
            start={{ x: 0, y: 0 }}
            end={{ x: 0.9, y: 0 }}
            style={StyleSheet.absoluteFill}
          />
        ) : null}
        <PlaceholderLinkText
          text={text ?? ''}
          placeholderStartTag="highlight"
          placeholderEndTag="highlight_end"
          style={
            bannerUrl
              ? [styles.overPicture, { maxWidth: width / 2.3, lineHeight: 24 * grown }]
              : [styles.alone, { maxWidth: 0.9 * width }]
          }
          textStyle={[
            styles.text,
            {
              fontSize: (fontStyle?.size || usualSize) * grown,
              color: fontStyle?.color || palette.white,
            },
          ]}
          placeholderTextStyle={[
            styles.text,
            {
              fontSize: (fontStyle?.sizeHighlited || usualSize) * grown,
              color: fontStyle?.colorHighlited || palette.tertiary70,
            },
          ]}
        />
      </View>
    </>
  );
}

/**
 * The picture is positioned absolutely, so the words alone can make a slide higher than its
 * minimum, and the picture stretches along. `palette` holds the design system's colours and
 * `colors` the theme's; only the notice uses the latter.
 */
const styles = StyleSheet.create({
  banner: { paddingBottom: 15 },
  round: { flexGrow: 1, borderRadius: 8 },
  // As high as the slide with the most words.
  box: { flexGrow: 1, alignItems: 'center' },
  picture: {
    position: 'absolute',
    top: 0,
    width: '100%',
    height: '100%',
    borderRadius: 8,
    backgroundColor: palette.neutral20,
  },
  caption: {
    width: '100%',
    flexGrow: 1,
    paddingVertical: 12,
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 8,
  },
  plain: { alignItems: 'center', backgroundColor: palette.neutral70 },
  overPicture: { marginLeft: 15, ...wholeWords },
  alone: { textAlign: 'center' },
  text: { fontFamily: 'VeltraSans-Bold', fontWeight: '700' },
  // Above the promotion's own words.
  added: { top: 10, backgroundColor: colors.pageModalBackground },
});
