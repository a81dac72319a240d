import { View } from 'react-native';
import { PhotoCell } from '../../../components/photos/PhotoCell';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_PLACEHOLDER } from '../../../design/structure/record/storageTypes';
import { isDevicePhotoSelected } from '../../../services/photoSelection/selectedPhotos';
import { useSelector } from '../../../state/hooks';
import type { PhotoDaySection } from '../../../state/storagePhotoSelection';
import { DaySectionHeader } from './DaySectionHeader';
import type { DayRow } from './dayRows';

export const SPACING = 0.5;

export interface RowActions {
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
  const selected = useSelector((state) => isDevicePhotoSelected(state, photo));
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
  const isSelected = useSelector((state) =>
    section.data.every((photo) => isDevicePhotoSelected(state, photo)),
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
  if (!photos) return <Header section={section} isSingle={isSingle} actions={actions} />;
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
