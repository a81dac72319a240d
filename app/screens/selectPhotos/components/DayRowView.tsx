/*
 * Draws one row of the photo list, which is either the header of a day or a strip of its photos.
 * What a row holds comes in as a prop, while the marks for selected photos are read from the store
 * by the single cells and headers. Taps are passed up through the shared actions object, which
 * should keep its identity between renders.
 */
import { View } from 'react-native';
import { PhotoCell } from '../../../components/photos/PhotoCell';
import { isPhotoInList } from '../../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_PLACEHOLDER } from '../../../design/structure/record/storageTypes';
import { useSelector } from '../../../state/hooks';
import { type PhotoDaySection, selectedPhotosSelector } from '../../../state/storagePhotoSelection';
import { DaySectionHeader } from './DaySectionHeader';
import type { DayRow } from './dayRows';

/**
 * Space on each side of a photo, so a cell takes up size + 1 in width. The list also works out its
 * row heights from this value, so both change together.
 */
export const SPACING = 0.5;

interface RowActions {
  pressPhoto: (photo: SourcePhoto) => void;
  previewPhoto: (photo: SourcePhoto) => void;
  pressDay: (section: PhotoDaySection, isSelected: boolean) => void;
}

interface DayRowViewProps {
  row: DayRow;
  size: number;
  isSingle: boolean;
  actions: RowActions;
}

// Each cell and header asks for its own mark: a tap draws these anew, and nothing else.

interface CellProps extends Omit<DayRowViewProps, 'row'> {
  photo: SourcePhoto;
  index: number;
}

function Cell({ photo, index, size, isSingle, actions }: CellProps) {
  // The selector gives a plain boolean, so a change of selection redraws just the cells whose own
  // mark flips.
  const selected = useSelector((state) => isPhotoInList(photo, selectedPhotosSelector(state)));
  return (
    <PhotoCell
      imageNode={photo}
      index={index}
      size={size}
      padding={SPACING}
      showCheckmark={!isSingle}
      selected={selected}
      onPress={actions.pressPhoto}
      onLongPress={actions.previewPhoto}
      onShowSimilarPhotos={actions.pressPhoto}
    />
  );
}

function Header({
  section,
  isSingle,
  actions,
}: { section: PhotoDaySection } & Omit<CellProps, 'photo' | 'index' | 'size'>) {
  // One photo of the day that is not selected is enough to clear the mark: 4 of 5 selected gives
  // false.
  const isSelected = useSelector((state) =>
    section.data.every((photo) => isPhotoInList(photo, selectedPhotosSelector(state))),
  );
  return (
    <DaySectionHeader
      section={section}
      title={section.title}
      isSelected={isSelected}
      singlePhotoSelection={isSingle}
      onSectionPressed={actions.pressDay}
    />
  );
}

export function DayRowView({ row, size, isSingle, actions }: DayRowViewProps) {
  const { section, photos, first } = row;
  // A row without photos stands for the header of its day.
  if (!photos) return <Header section={section} isSingle={isSingle} actions={actions} />;
  // The index counts on from the row's first photo: with first at 8, the cell in column 2 gets 10.
  // A placeholder draws an empty view as wide as a cell, which keeps the columns aligned.
  return photos.map((photo, column) =>
    photo.storageType === STORAGE_TYPE_PLACEHOLDER ? (
      <View key={photo.image?.uri} style={{ width: size + 2 * SPACING }} />
    ) : (
      <Cell
        key={photo.image?.uri}
        photo={photo}
        index={first + column}
        size={size}
        isSingle={isSingle}
        actions={actions}
      />
    ),
  );
}
