/*
 * Shows the design held in the editor state and lets it be paged through, edited, undone, saved
 * and closed. The design is read from the store and changes go back as dispatched actions, so the
 * preview, the text boxes and the status line all draw from one source. The page number alone is
 * local to the component.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DesignPageView } from '../../../canvas/page/DesignPageView';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { IconButton } from '../../../common/designSystem/IconButton';
import { BMTextBox } from '../../../common/inputs/BMTextBox';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import * as designStructure from '../../../state/designStructure';
import { requestSaveToBackend, setTextFieldContent } from '../../../state/designStructure';
import { designStructureSelector } from '../../../state/designStructureSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { panel } from './panel';

const PREVIEW = 220;

/** What the editor holds: a page of it, its texts, and what the shop knows of it. */
export function OpenDesign() {
  const dispatch = useDispatch();
  const design = useSelector(designStructureSelector);
  // The page asked for, which may lie outside the design; rendering goes by pageIndex below.
  const [shown, setShown] = useState(0);
  // Clamps to the last page, so the view stays valid when the design gets shorter or Next is
  // pressed at the end. On the last of 4 pages, Next stores 4 and min(4, 3) keeps index 3.
  // Previous counts from pageIndex, not from shown, so one press then leads to index 2.
  const pageIndex = Math.min(shown, design.pages.length - 1);
  const page = design.pages[pageIndex];
  // A design without pages gives index -1 and so no page, which is how an empty editor is
  // recognised. This return has to stay below the hooks, which React needs to run in the same
  // order on each render.
  if (!page) {
    return (
      <View style={panel}>
        <BMText fontStyle="bodyLarge" fontWeight="regular">
          No design is open.
        </BMText>
      </View>
    );
  }

  const { customerDesignId } = design;
  const isSaved = isSavedInShop(design);
  // Saved state and shop id are reported side by side because they are read separately: a design
  // without an id that is not saved reads "in the shop: none, not saved yet".
  const state = isSaved ? 'saved' : 'not saved yet';
  return (
    <View style={panel} testID="design">
      <View style={styles.row}>
        <IconButton
          type="text"
          size={24}
          iconName="chevron-left"
          accessibilityLabel="Previous page"
          onPress={() => setShown(Math.max(0, pageIndex - 1))}
        />
        <BMText
          fontStyle="bodyMedium"
          fontWeight="regular"
        >{`Page ${pageIndex + 1} of ${design.pages.length}`}</BMText>
        <IconButton
          type="text"
          size={24}
          iconName="chevron-right"
          accessibilityLabel="Next page"
          onPress={() => setShown(pageIndex + 1)}
        />
      </View>
      <View style={styles.preview}>
        <DesignPageView
          pageData={page}
          pageIndex={pageIndex}
          width={PREVIEW}
          height={PREVIEW}
          padding={0}
          productTypeId={design.productTypeId}
          staticElements={design.staticElements?.[pageIndex]}
          showPlaceholderTexts
          showSamplePhotos
          frameSettings={{ text: { enableClientSideRendering: true } }}
        />
      </View>
      {page.frameTextMap.map(({ content }, index) => (
        <BMTextBox
          key={index}
          label={`Text ${index + 1}`}
          accessibilityLabel={`Text ${index + 1}`}
          value={content ?? ''}
          onChangeText={(text) => dispatch(setTextFieldContent(pageIndex, index, text))}
        />
      ))}
      <BMText testID="design.state" fontStyle="bodyMedium" fontWeight="regular">
        {`${design.draftId} · in the shop: ${customerDesignId ?? 'none'}, ${state}`}
      </BMText>
      <View style={styles.row}>
        <Button
          type="secondary"
          size="small"
          title="Undo"
          onPress={() => dispatch(designStructure.undo())}
        />
        <Button
          type="primary"
          size="small"
          title="Save"
          onPress={() => dispatch(requestSaveToBackend())}
        />
        <Button
          type="text"
          size="small"
          title="Close"
          onPress={() => dispatch(designStructure.resetState())}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  preview: { alignItems: 'center' },
});
