import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import { PAPER_ORIENTATION_HORIZONTAL } from '../../design/formats/formatConstants';

export interface CardPageIconProps {
  pageIndex: number;
  pagesCount: number;
  orientationId?: number | null;
  /** Width of a page divided by its height. */
  formatAspectRatio?: number;
  iconSize?: number;
}

const BOX = 30;
const SQUARE = 1;
const LONG = 1.4;

/** Of one page: a folded card's sheet is as wide, or as high, as two. */
function getPageShape(isFolded: boolean, isHorizontal: boolean, ratio = 0) {
  if (ratio > 1 && ratio < 1.1) return SQUARE;
  if (!isFolded) return isHorizontal ? LONG : 1 / LONG;
  return isHorizontal && ratio <= 1 ? 1 / LONG : LONG;
}

/** Which page of a card this is: its front, its back or a side of its inside. */
export function CardPageIcon({
  pageIndex,
  pagesCount,
  orientationId,
  formatAspectRatio,
  iconSize = BOX,
}: CardPageIconProps) {
  if (pagesCount < 2 || pagesCount > 4 || pageIndex >= pagesCount) return null;
  const isFolded = pagesCount > 2;
  const isHorizontal = orientationId === PAPER_ORIENTATION_HORIZONTAL;
  const shape = getPageShape(isFolded, isHorizontal, formatAspectRatio);
  const isInside = isFolded && (pageIndex === 1 || pageIndex === 2);
  // A sheet that stands upright is folded across, so its pages lie one above the other.
  const isAcross = isFolded && !isHorizontal && shape !== SQUARE;

  const longest = (isInside ? 27 : 23) * (iconSize / BOX);
  const pages = isInside ? 2 : 1;
  // Together the pages fill the icon's longer side.
  const width = Math.min(
    isAcross ? longest : longest / pages,
    (longest / (isAcross ? pages : 1)) * shape,
  );
  const size = { width, height: width / shape };

  return (
    <View
      aria-hidden
      style={[
        styles.icon,
        { width: iconSize, height: iconSize, flexDirection: isAcross ? 'column' : 'row' },
      ]}
    >
      {isInside ? (
        <>
          <View style={[styles.page, size, pageIndex === 1 && styles.chosen]} />
          <View style={[styles.page, size, pageIndex === 2 && styles.chosen]} />
        </>
      ) : (
        <View style={[styles.page, size, pageIndex === 0 ? styles.chosen : styles.back]}>
          {pageIndex === 0 ? (
            <MaterialIcon name="favorite" size={longest * 0.4} color={colors.white} />
          ) : (
            <View style={styles.mark} />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { alignItems: 'center', justifyContent: 'center' },
  page: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 1,
    borderColor: colors.fontPrimaryLight2,
    backgroundColor: colors.white,
  },
  chosen: { backgroundColor: colors.primary },
  back: { justifyContent: 'flex-end', paddingBottom: 3 },
  mark: { width: 6, height: 1, backgroundColor: colors.fontPrimaryLight2 },
});
