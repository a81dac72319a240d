/*
 * Shows paged slides, a snapping carousel and a long list under a parallax header. The pager and
 * both rows of dots share one page index, which the pager changes and the dots only read. The
 * parallax list opens in a modal of its own, and a single callback closes it from either the
 * button or a close request.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { ParallaxScrollView } from '../../../common/lists/ParallaxScrollView';
import { Modal } from '../../../common/modals/Modal';
import { PageDots } from '../../../common/pager/PageDots';
import { Pager } from '../../../common/pager/Pager';
import { SnapCarousel } from '../../../common/pager/SnapCarousel';
import { CloseButton } from '../../../common/theme/CloseButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useInsets } from '../../../common/useInsets';
import { Sample, Section } from './Section';

/**
 * Provides the pages of the pager, the number of dots and the React keys, so the colours have to
 * differ from each other.
 */
const tints = [colors.primary10, colors.success10, colors.warning5, colors.bmPlus10];
const rows = Array.from({ length: 100 }, (_, index) => `Design ${index + 1}`);

/**
 * The remainder lets the index run past the last tint: the carousel's fifth slide has index 4,
 * reads 5 and takes the first tint again.
 */
const Slide = ({ index }: { index: number }) => (
  <View style={[styles.slide, { backgroundColor: tints[index % tints.length] }]}>
    <ThemeText h5>{index + 1}</ThemeText>
  </View>
);

/**
 * The FlatList keeps control of the rows while ParallaxScrollView does the scrolling. The list's
 * props must be spread into it, since they carry the rows and the scroll handlers that the list
 * relies on to render further rows.
 */
function ParallaxPage({ onClose }: { onClose: () => void }) {
  const { top } = useInsets();
  // One element placed in both the foreground and the sticky header. React mounts each place
  // separately, so closing works from either.
  const back = <CloseButton onPress={onClose} style={styles.close} />;
  return (
    <FlatList
      data={rows}
      renderItem={({ item }) => (
        <ThemeText base style={styles.row}>
          {item}
        </ThemeText>
      )}
      renderScrollComponent={(props) => (
        <ParallaxScrollView
          {...props}
          headerHeight={410}
          background={<LinearGradient colors={['#7A5AA8', '#FFB359']} style={styles.picture} />}
          foreground={
            <View style={[styles.foreground, { paddingTop: top + 20 }]}>
              {back}
              <ThemeText h5 bold white center>
                Studio collection
              </ThemeText>
            </View>
          }
          stickyHeader={
            <View style={styles.bar}>
              {back}
              <ThemeText base bold>
                Studio collection
              </ThemeText>
            </View>
          }
        />
      )}
    />
  );
}

export function ScrollSamples() {
  // Caps the window at 840 before taking off 64. A window of 390 gives 326 and slides of about
  // 228; one of 1000 gives 776 and slides of about 543.
  const width = Math.min(useWindowDimensions().width, 840) - 64;
  const [page, setPage] = useState(0);
  const [isParallaxOpen, setIsParallaxOpen] = useState(false);
  const closeParallax = () => setIsParallaxOpen(false);
  return (
    <Section title="Pages and headers">
      <Sample name="Pager, PageDots">
        <Pager index={page} onChange={setPage}>
          {tints.map((tint, index) => (
            <Slide key={tint} index={index} />
          ))}
        </Pager>
        <PageDots count={tints.length} index={page} style={styles.dots} />
        <PageDots
          count={tints.length}
          index={page}
          dotStyle={styles.dot}
          activeDotStyle={styles.activeDot}
        />
      </Sample>
      <Sample name="SnapCarousel">
        <SnapCarousel
          count={5}
          width={width}
          slideWidth={0.7 * width}
          startIndex={1}
          renderSlide={(index) => <Slide index={index} />}
        />
      </Sample>
      <Sample name="ParallaxScrollView" row>
        <Button
          type="secondary"
          size="medium"
          title="Parallax"
          onPress={() => setIsParallaxOpen(true)}
          style={styles.opener}
        />
      </Sample>
      <Modal visible={isParallaxOpen} animationType="slide" onRequestClose={closeParallax}>
        <ParallaxPage onClose={closeParallax} />
      </Modal>
    </Section>
  );
}

/**
 * In the column of the foreground, the close style keeps the button from being stretched across
 * the header. In the bar, which is a row, it overrides the centring and holds the button at the
 * top.
 */
const styles = StyleSheet.create({
  slide: { width: '100%', height: 120, alignItems: 'center', justifyContent: 'center' },
  dots: { marginVertical: 12 },
  dot: { width: 6, height: 6, backgroundColor: '#3e3e3e', opacity: 0.3 },
  activeDot: { opacity: 1 },
  opener: { flexGrow: 0 },
  picture: { flex: 1 },
  foreground: { flex: 1, justifyContent: 'space-between', paddingBottom: 40 },
  bar: { flexDirection: 'row', alignItems: 'center' },
  close: { alignSelf: 'flex-start' },
  row: { padding: 20, borderBottomWidth: 1, borderColor: colors.neutral20 },
});
