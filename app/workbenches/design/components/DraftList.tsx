/*
 * Shows the drafts in the store as cards, with a small preview of the first page, a title, and
 * buttons to open or delete the draft. Both buttons dispatch with the draft id, and the list keeps
 * no state of its own, so it changes when the store does.
 */
import { StyleSheet, View } from 'react-native';
import { DesignPageView } from '../../../canvas/page/DesignPageView';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { designOfDraft, loadDraftToState } from '../../../services/design/saving/drafts';
import { draftStateSelector, remove } from '../../../state/draft';
import { useDispatch, useSelector } from '../../../state/hooks';
import { panel } from './panel';

const PREVIEW = 64;

/** What is kept on this phone. */
export function DraftList() {
  const dispatch = useDispatch();
  const drafts = useSelector(draftStateSelector);
  return Object.entries(drafts).map(([draftId, draft]) => {
    const design = designOfDraft(draft);
    // Without a design or pages, page is undefined: the preview is left out, but the title and
    // buttons stay.
    const [page] = design?.pages ?? [];
    // Uses || so that an empty text falls through as well: with content '' and no
    // encPublicDesignId, the card is labelled with its draft id.
    const title = page?.frameTextMap[0]?.content || design?.encPublicDesignId || draftId;
    return (
      <View key={draftId} style={[panel, styles.draft]} role="listitem" aria-label={title}>
        {page && (
          <DesignPageView
            pageData={page}
            pageIndex={0}
            width={PREVIEW}
            height={PREVIEW}
            padding={0}
            productTypeId={design?.productTypeId}
            showSamplePhotos
          />
        )}
        <BMText style={styles.title} numberOfLines={2} fontStyle="bodyMedium" fontWeight="regular">
          {title}
        </BMText>
        <Button
          type="secondary"
          size="small"
          title="Open"
          onPress={() => dispatch(loadDraftToState(draftId))}
        />
        <Button type="text" size="small" title="Delete" onPress={() => dispatch(remove(draftId))} />
      </View>
    );
  });
}

const styles = StyleSheet.create({
  draft: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
