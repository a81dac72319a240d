/*
 * Draws one page of a catalogue template in the browser, with the template and page taken from the
 * address's query. The design travels through the store: the effect loads it there, and the
 * selector brings it back to be drawn.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { DesignPageView } from '../../canvas/page/DesignPageView';
import { designStructureSelector } from '../../state/designStructureSelectors';
import type { AppDispatch } from '../../state/types';
import { openTemplate } from './openTemplate';

export function CanvasWorkbench() {
  const dispatch = useDispatch<AppDispatch>();
  const query = new URLSearchParams(location.search);
  const id = query.get('design');
  // Counted from 0; without the parameter, the first page is shown.
  const page = Number(query.get('page') ?? 0);
  useEffect(() => {
    // Runs again only for another id; turning to another page needs no new load.
    if (id) dispatch(openTemplate(id));
  }, [dispatch, id]);
  const design = useSelector(designStructureSelector);
  return (
    <View style={styles.page}>
      <DesignPageView
        pageData={design.pages[page]}
        productTypeId={design.productTypeId}
        padding={10}
        showSamplePhotos
      />
    </View>
  );
}
const styles = StyleSheet.create({ page: { flex: 1, padding: 20 } });
