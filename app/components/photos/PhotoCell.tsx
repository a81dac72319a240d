/*
 * Joins a photo record to the grid's thumbnail, with a badge for similar photos on it. It is
 * memoised with its own comparison, which looks at the selected state, the size, the thumbnail's
 * uri and the `similarPhotos` reference. Other props, such as `padding` or `showCheckmark`, take
 * effect only when one of those changes too.
 */
import { memo } from 'react';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { getPhotoLabel } from './getPhotoLabel';
import { PhotoGridItem } from './PhotoGridItem';
import { SimilarPhotosBadge, type SimilarPhotosBadgeProps } from './SimilarPhotosBadge';

type OnPhoto = (photo: SourcePhoto, index: number) => void;

export interface PhotoCellProps extends Pick<SimilarPhotosBadgeProps, 'onShowSimilarPhotos'> {
  /**
   * Its `similarPhotos` are compared by reference, so a changed list must be a new array for the
   * badge to be redrawn.
   */
  imageNode: SourcePhoto;
  index: number;
  size: number;
  padding?: number;
  showCheckmark?: boolean;
  selected?: boolean;
  onPress?: OnPhoto;
  onLongPress?: OnPhoto;
}

/** A photo of the phone's. Its callbacks must read what changes when they are called. */
export const PhotoCell = memo(
  ({ imageNode, index, onPress, onLongPress, onShowSimilarPhotos, ...item }: PhotoCellProps) => (
    <PhotoGridItem
      {...item}
      index={index}
      uri={imageNode.thumbnail?.uri ?? ''}
      label={getPhotoLabel(imageNode)}
      onPress={() => onPress?.(imageNode, index)}
      onLongPress={() => onLongPress?.(imageNode, index)}
    >
      <SimilarPhotosBadge item={imageNode} onShowSimilarPhotos={onShowSimilarPhotos} />
    </PhotoGridItem>
  ),
  (before, after) =>
    before.selected === after.selected &&
    before.size === after.size &&
    before.imageNode.thumbnail?.uri === after.imageNode.thumbnail?.uri &&
    before.imageNode.similarPhotos === after.imageNode.similarPhotos,
);
