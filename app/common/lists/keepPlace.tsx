import { ScrollView, type ScrollViewProps } from 'react-native';

/**
 * The `renderScrollComponent` of a `FlatList` to which customers come back. Under another screen a
 * browser's list has no height, and tells that it stands at its top: it would come back without what
 * was in view.
 */
export const keepPlace = (props: ScrollViewProps) => (
  <ScrollView
    {...props}
    onScroll={(event) => {
      if (event.nativeEvent.layoutMeasurement.height > 0) props.onScroll?.(event);
    }}
  />
);
