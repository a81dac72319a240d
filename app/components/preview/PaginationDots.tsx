import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { PageDots } from '../../common/pager/PageDots';
import { swiperPaginationStyles } from '../product/PreviewPager';

interface PaginationDotsProps {
  pagesCount: number;
  currentPage: number;
  onChange?: (page: number) => void;
  style?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
}

/** Which of a preview's pages is in view. */
export const PaginationDots = ({
  pagesCount,
  currentPage,
  onChange,
  style,
  dotStyle,
  activeDotStyle,
}: PaginationDotsProps) => (
  <PageDots
    count={pagesCount}
    index={currentPage}
    onChange={onChange}
    style={[styles.row, style]}
    dotStyle={[swiperPaginationStyles.pagination, dotStyle]}
    activeDotStyle={[swiperPaginationStyles.paginationActive, activeDotStyle]}
  />
);

const styles = StyleSheet.create({ row: { gap: 0 } });
