/*
 * Pages through its children one at a time, with dots over the bottom edge when there is more than
 * one. The exported wrapper hands the reset value to the inner component as its React key, so a
 * new value mounts it afresh with its state back at zero. A change of page, from the pager or from
 * the dots, goes through one handler that moves the index, widens the range of pages handed over
 * and tells the owner.
 */
import { Children, type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PageDots } from '../../common/pager/PageDots';
import { Pager } from '../../common/pager/Pager';
import { colors } from '../../common/theme/colors';

export interface PreviewPagerProps {
  /** Another number begins again at the first page. */
  resetPosition?: number | string;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
  paginationStyle?: StyleProp<ViewStyle>;
  onIndexChanged?: (index: number) => void;
}

function Pages({
  children,
  style,
  dotStyle,
  activeDotStyle,
  paginationStyle,
  onIndexChanged,
}: PreviewPagerProps) {
  // Empty children such as null and false are dropped here, so the number of dots matches the
  // pages that can be shown.
  const pages = Children.toArray(children);
  const [index, setIndex] = useState(0);
  // The highest index reached so far. It doesn't fall when somebody goes back, so pages seen
  // earlier stay mounted. Of five pages, 0 hands over pages 0 and 1, and reaching page 1 adds page
  // 2.
  const [furthest, setFurthest] = useState(0);
  const show = (next: number) => {
    setIndex(next);
    setFurthest(Math.max(furthest, next));
    onIndexChanged?.(next);
  };
  return (
    <View style={[styles.whole, style]}>
      <Pager index={index} onChange={show} count={pages.length} style={styles.whole}>
        {/* The pictures of the others aren't loaded before somebody swipes their way. */}
        {pages.slice(0, furthest + 2)}
      </Pager>
      {pages.length > 1 && (
        <PageDots
          count={pages.length}
          index={index}
          onChange={show}
          style={[swiperPaginationStyles.paginationStyle, paginationStyle]}
          dotStyle={[swiperPaginationStyles.pagination, dotStyle]}
          activeDotStyle={[swiperPaginationStyles.paginationActive, activeDotStyle]}
        />
      )}
    </View>
  );
}

/** A product's pictures, one in view, with dots below. */
export const PreviewPager = (props: PreviewPagerProps) => (
  <Pages key={props.resetPosition} {...props} />
);

const dot = {
  width: 6,
  height: 6,
  borderRadius: 4,
  marginHorizontal: 2,
  backgroundColor: colors.textGrey,
};

export const swiperPaginationStyles = StyleSheet.create({
  paginationStyle: { position: 'absolute', left: 0, right: 0, bottom: 0, gap: 0 },
  pagination: { ...dot, opacity: 0.3 },
  paginationActive: { ...dot, opacity: 1 },
});

const styles = StyleSheet.create({ whole: { width: '100%', height: '100%' } });
