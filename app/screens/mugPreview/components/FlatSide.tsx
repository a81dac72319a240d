/*
 * Shows page 0 of the design as large as the space it is given, to be zoomed and, where allowed,
 * edited.
 */
import { useState } from 'react';
import { type LayoutRectangle, StyleSheet, View } from 'react-native';
import { PreviewPage } from '../../../components/preview/PreviewPage';
import { Zoomable } from '../../../components/preview/Zoomable';

interface FlatSideProps {
  isEditable: boolean;
  onPressEdit: () => void;
}

/** The page by itself, of products of which the app has no picture. */
export function FlatSide({ isEditable, onPressEdit }: FlatSideProps) {
  // Undefined until the first layout. The page takes its width and height as numbers, so nothing
  // is drawn before they are measured, and a later layout sizes it anew.
  const [space, setSpace] = useState<LayoutRectangle>();
  const [isZoomed, setIsZoomed] = useState(false);
  return (
    <View style={styles.whole} onLayout={({ nativeEvent }) => setSpace(nativeEvent.layout)}>
      {space && (
        <Zoomable onZoomStateChange={({ nativeEvent }) => setIsZoomed(nativeEvent.isZoomed)}>
          <PreviewPage
            pageIndex={0}
            width={space.width}
            height={space.height}
            isReadOnly={!isEditable}
            isZoomed={isZoomed}
            onEdit={onPressEdit}
            onIssuePress={onPressEdit}
          />
        </Zoomable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
