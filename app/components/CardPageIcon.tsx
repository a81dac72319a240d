import type { ReactElement } from 'react';
import Svg, { Path, Rect } from 'react-native-svg';
import { colors } from '../common/legacy/colors';
import { PAPER_ORIENTATION_HORIZONTAL } from '../design/formats/formatConstants';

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

  const [columns, rows] = isInside ? (isAcross ? [1, 2] : [2, 1]) : [1, 1];
  const longest = isInside ? 27 : 23;
  const width = Math.min(longest / columns, (longest / rows) * shape);
  const height = width / shape;
  const left = (BOX - width * columns) / 2;
  const top = (BOX - height * rows) / 2;

  const pages: ReactElement[] = [];
  for (let index = 0; index < columns * rows; index++) {
    const isThis = !isInside || index === pageIndex - 1;
    pages.push(
      <Rect
        key={index}
        x={left + (isAcross ? 0 : index * width)}
        y={top + (isAcross ? index * height : 0)}
        width={width}
        height={height}
        rx={1}
        fill={isThis && (isInside || pageIndex === 0) ? colors.primary : colors.white}
        fillOpacity={isThis ? 0.85 : 1}
        stroke={colors.fontPrimaryLight2}
        strokeWidth={1.2}
      />,
    );
  }
  return (
    <Svg width={iconSize} height={iconSize} viewBox={`0 0 ${BOX} ${BOX}`} aria-hidden>
      {pages}
      {!isInside && pageIndex === 0 && (
        <Path
          d="M15 18.6c-2.6-1.8-4-3.2-4-4.9a2.1 2.1 0 0 1 4-1 2.1 2.1 0 0 1 4 1c0 1.7-1.4 3.1-4 4.9z"
          fill={colors.white}
        />
      )}
      {!isInside && pageIndex !== 0 && (
        <Rect
          x={12}
          y={top + height - 4}
          width={6}
          height={1.4}
          rx={0.7}
          fill={colors.fontPrimaryLight2}
        />
      )}
    </Svg>
  );
}
