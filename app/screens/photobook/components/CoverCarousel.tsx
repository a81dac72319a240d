/*
 * Lays out a book's back cover, spine and front cover side by side in a horizontal scroller, with
 * two tabs below to go from one cover to the other. One scale, taken from the front cover, sizes
 * both covers, and the spine's height follows from it. The whole stays transparent until its width
 * is measured and the scroller stands at the front cover. Scrolling then decides which tab is
 * selected, whether it was started by a swipe or by a tab.
 */
import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { DesignPage } from '../../../canvas/page/DesignPage';
import { getPageSize } from '../../../canvas/page/getPageSize';
import { MotionView, motion } from '../../../common/motion/motion';
import { ShadowBox } from '../../../common/ShadowBox';
import { colors } from '../../../common/theme/colors';
import { FONT_SIZES } from '../../../common/theme/FONT_SIZES';
import { ThemeText } from '../../../common/theme/ThemeText';
import { displayedSpineWidth, SpineView } from '../../../components/photobook/SpineView';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import {
  calculateScale,
  getDisplayedSpineFontSize,
} from '../../../design/structure/record/geometry';
import { mm2px } from '../../../design/structure/record/mm2px';
import { tr } from '../../../localisation/tr';
import { isMotionReduced } from '../../../platform/isMotionReduced';
import { MAX_BOOK_WIDTH } from './gridGeometry';
import { PagePreview } from './PagePreview';

interface CoverCarouselProps {
  frontCoverPageData: PageRecord;
  backCoverPageData: PageRecord;
  /** Empty for a spine that is too thin to be written on. */
  titleOnSpine: string;
  dateOnSpine: string;
  productTypeId?: number;
  /** Not for a book that is only looked at. */
  onPress?: () => void;
}

/** Of the book's width. */
const COVER_SHARE = 0.7;
/** A spine stands out a little above and below its covers. */
const SPINE_HEIGHT = 1.02;
/**
 * Used both as added height and as top padding in a piece, so the covers and the spine begin below
 * their captions.
 */
const INSCRIPTION_HEIGHT = 60;

interface PieceProps {
  /** May be wider than the piece. */
  name: string;
  /**
   * That of the children alone; the room for the caption is added to it.
   */
  height: number;
  style?: ViewStyle;
  /** Without it, the piece is there to be looked at. */
  onPress?: () => void;
  /**
   * Given onPress, they are wrapped in a button that carries the name as its label, and the
   * visible caption is hidden from screen readers so that the name is not read twice.
   */
  children: ReactNode;
}

/** A piece of the cover, and above it what it is. */
const Piece = ({ name, height, style, onPress, children }: PieceProps) => (
  <View style={[styles.piece, { height: INSCRIPTION_HEIGHT + height }, style]}>
    <View style={styles.inscription} aria-hidden={Boolean(onPress)}>
      <ThemeText
        center
        numberOfLines={1}
        size={FONT_SIZES.tiny}
        color={colors.fontPrimaryLight3}
        style={styles.inscriptionText}
      >
        {name}
      </ThemeText>
      <View style={styles.pointer} />
    </View>
    {onPress ? (
      <Pressable role="button" aria-label={name} onPress={onPress}>
        {children}
      </Pressable>
    ) : (
      children
    )}
  </View>
);

interface CoverTabProps {
  label: string;
  isSelected: boolean;
  onPress: () => void;
}

/**
 * The dot is 6 wide, but the area that takes the press is 44 by 44.
 */
const CoverTab = ({ label, isSelected, onPress }: CoverTabProps) => (
  <Pressable
    role="tab"
    aria-label={label}
    aria-selected={isSelected}
    onPress={onPress}
    style={styles.dotArea}
  >
    <View style={[styles.dot, isSelected && styles.activeDot]} />
  </Pressable>
);

/** The book's cover, laid out flat: the front in view, the back after a swipe. */
export function CoverCarousel({
  frontCoverPageData: front,
  backCoverPageData: back,
  titleOnSpine,
  dateOnSpine,
  productTypeId,
  onPress,
}: CoverCarouselProps) {
  // On a window wider than MAX_BOOK_WIDTH the covers stop growing.
  const bookWidth = Math.min(useWindowDimensions().width, MAX_BOOK_WIDTH);
  // Stays 0 until the first layout, and place waits for that.
  const [width, setWidth] = useState(0);
  // True from the start, since place goes to the front cover without waiting for a swipe.
  const [isFrontShown, setIsFrontShown] = useState(true);
  const [isPlaced, setIsPlaced] = useState(false);
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);

  const frontSize = getPageSize(front, { productTypeId });
  // The front cover fills 0.7 of the book's width: 280 for a width of 400.
  const scale = calculateScale(frontSize.width, COVER_SHARE * bookWidth);
  // The size on screen for either cover. Both use the front's scale, so a back cover of another
  // size keeps its true proportion to the front.
  const sizeOf = (page: PageRecord) => {
    const size = getPageSize(page, { productTypeId });
    return { width: mm2px(size.width, scale), height: mm2px(size.height, scale) };
  };
  const frontWidth = sizeOf(front).width;
  // A front cover 300 high gives pieces of 306. All three get this height and centre what they
  // hold, which keeps them on one line.
  const spineHeight = SPINE_HEIGHT * sizeOf(front).height;
  // Padding before the back cover and after the front one, so that each is centred at its end of
  // the scroller: (400 - 280) / 2 = 60. Before the width is known the difference is negative, and
  // the maximum makes it 0.
  const side = Math.max(0, (width - frontWidth) / 2);

  // The default is worked out anew on each call, so a changed motion setting counts at once. The
  // tab calls this without arguments; handed over directly as onPress, it would take the press
  // event for animated.
  const showFront = (animated = !isMotionReduced()) =>
    scrollView.current?.scrollToEnd({ animated });
  function place() {
    // Nothing is measured yet, so the side padding is still 0. Once the width is set the padding
    // grows, and the changed content size calls this again.
    if (!width) return;
    // Jumps without animation while the covers are still transparent; they fade in after it.
    showFront(false);
    setIsPlaced(true);
  }
  const followScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    // The front counts as shown past the middle of the scroll range. Content 700 wide in a view of
    // 400 can scroll by 300, so an offset of 160 selects the front and 140 the back.
    setIsFrontShown(contentOffset.x > (contentSize.width - layoutMeasurement.width) / 2);
  };

  return (
    <MotionView
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[fading, { opacity: isPlaced ? 1 : 0 }]}
    >
      <ScrollView
        ref={scrollView}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={followScroll}
        onContentSizeChange={place}
      >
        {/* Two blocks: a browser comes to rest where one of them begins. */}
        <View style={[styles.block, { paddingLeft: side }]}>
          <Piece name={tr('view_book.back_cover')} height={spineHeight}>
            <ShadowBox>
              <View style={[styles.cover, sizeOf(back)]}>
                <DesignPage
                  pageData={back}
                  pageIndex={-1}
                  scale={scale}
                  productTypeId={productTypeId}
                  hideTextFrameBorder
                />
              </View>
            </ShadowBox>
          </Piece>
          <Piece
            name={tr('view_book.spine')}
            height={spineHeight}
            style={styles.spinePiece}
            onPress={onPress}
          >
            <ShadowBox style={styles.spine}>
              <SpineView
                width={displayedSpineWidth - 2}
                height={spineHeight - 2}
                title={titleOnSpine}
                dateOnSpine={dateOnSpine}
                fontSize={getDisplayedSpineFontSize(front.format.visible_width)}
              />
            </ShadowBox>
          </Piece>
        </View>
        <View style={[styles.block, { paddingRight: side }]}>
          <Piece name={tr('view_book.front_cover')} height={spineHeight} onPress={onPress}>
            <ShadowBox>
              <View style={[styles.cover, sizeOf(front)]}>
                <PagePreview
                  page={front}
                  width={frontWidth}
                  productTypeId={productTypeId}
                  showPostponedIssues
                />
              </View>
            </ShadowBox>
          </Piece>
        </View>
      </ScrollView>
      <View role="tablist" style={styles.dots}>
        <CoverTab
          label={tr('view_book.back_cover')}
          isSelected={!isFrontShown}
          onPress={() => scrollView.current?.scrollTo({ x: 0, animated: !isMotionReduced() })}
        />
        <CoverTab
          label={tr('view_book.front_cover')}
          isSelected={isFrontShown}
          onPress={() => showFront()}
        />
      </View>
    </MotionView>
  );
}

/**
 * Eases the change of opacity from 0 to 1 over 300 ms once the covers are placed.
 */
const fading = motion({ transitionProperty: 'opacity', transitionDuration: 300 });

/**
 * The dots are pulled up by 20 into the 30 that each block leaves free at its bottom, so their
 * large press areas do not push the rest of the screen down by their full height.
 */
const styles = StyleSheet.create({
  block: { flexDirection: 'row', paddingBottom: 30 },
  /** What is folded over the edges is not seen. */
  cover: { overflow: 'hidden' },
  piece: { alignItems: 'center', justifyContent: 'center', paddingTop: INSCRIPTION_HEIGHT },
  spinePiece: { width: displayedSpineWidth, zIndex: 1 },
  spine: {
    width: displayedSpineWidth,
    borderWidth: 1,
    borderColor: colors.travertine,
    backgroundColor: colors.white,
  },
  inscription: {
    position: 'absolute',
    top: 0,
    width: 160,
    height: INSCRIPTION_HEIGHT,
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  inscriptionText: { letterSpacing: 0.4, lineHeight: 16, marginBottom: 8 },
  pointer: { width: 1, height: 25, backgroundColor: colors.grey89 },
  dots: { flexDirection: 'row', justifyContent: 'center', marginTop: -20 },
  dotArea: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 6, height: 6, borderRadius: 5, backgroundColor: colors.grey97 },
  activeDot: { backgroundColor: colors.textGrey },
});
