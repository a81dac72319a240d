/*
 * Lists the sections of a studio page, drawing a few at a time, and leaves the scroll view, the
 * header and the test's name to the caller.
 */
import { FlatList, type FlatListProps, type ListRenderItem } from 'react-native';
import type { StudioPageSection } from '../../../services/studio/studioRequests';
import { StudioSectionView } from './StudioSectionView';

interface StudioSectionListProps
  extends Pick<
    FlatListProps<StudioPageSection>,
    'renderScrollComponent' | 'ListHeaderComponent' | 'testID'
  > {
  sections: StudioPageSection[];
}

const renderSection: ListRenderItem<StudioPageSection> = ({ item }) => (
  <StudioSectionView section={item} />
);

/**
 * The index in the key keeps sections with the same title, or with none, apart.
 */
export const StudioSectionList = ({ sections, ...list }: StudioSectionListProps) => (
  <FlatList
    {...list}
    data={sections}
    keyExtractor={({ title }, index) => `${index} ${title}`}
    renderItem={renderSection}
    initialNumToRender={3}
    windowSize={5}
  />
);
