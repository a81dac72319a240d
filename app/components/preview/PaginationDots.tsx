import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { PageDots } from '../../common/pager/PageDots';
import { swiperPaginationStyles } from '../product/PreviewPager';

interface PaginationDotsProps {
  pagesCount: number;
  currentPage: number;
  style?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
}

/** Which of a preview's pages is in view. */
export const PaginationDots = ({
  pagesCount,
  currentPage,
  style,
  dotStyle,
  activeDotStyle,
}: PaginationDotsProps) => (
  <PageDots
    count={pagesCount}
    index={currentPage}
    style={[styles.row, style]}
    dotStyle={[swiperPaginationStyles.pagination, dotStyle]}
    activeDotStyle={[swiperPaginationStyles.paginationActive, activeDotStyle]}
  />
);

const styles = StyleSheet.create({ row: { gap: 0 } });
