/*
 * Lends the shared dots the look of the product pager, whose two dot styles it borrows, so a
 * change to those styles shows here as well; the page and its changes stay with the caller.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { PageDots } from '../../common/pager/PageDots';
import { swiperPaginationStyles } from '../product/PreviewPager';

interface PaginationDotsProps {
  pagesCount: number;
  currentPage: number;
  onChange?: (page: number) => void;
  style?: StyleProp<ViewStyle>;
}

export const PaginationDots = ({
  pagesCount,
  currentPage,
  onChange,
  style,
}: PaginationDotsProps) => (
  <PageDots
    count={pagesCount}
    index={currentPage}
    onChange={onChange}
    style={[styles.row, style]}
    dotStyle={swiperPaginationStyles.pagination}
    activeDotStyle={swiperPaginationStyles.paginationActive}
  />
);

/**
 * Comes before the caller's style, which can therefore set another gap.
 */
const styles = StyleSheet.create({ row: { gap: 0 } });
