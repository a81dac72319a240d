/*
 * Chooses the picture of a draft: its front page drawn from the state of this phone, or the
 * thumbnail made by the shop. The local draft is looked up through useSelectorInView, so edits
 * made on another screen do not redraw the tile until the list is in front again.
 */
import { DraftFrontPage } from '../../../components/basket/DraftFrontPage';
import { getFrontPage } from '../../../components/basket/getDraftPreview';
import { ServerThumbnail } from '../../../components/basket/ServerThumbnail';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { isOutdated, type LastSave } from '../../../services/design/saving/lastSave';
import type { DraftRecord } from '../../../state/draft';
import { type DraftItem, DraftItemType } from '../../../state/draftItems';
import { getSmallPreview } from '../../../state/library';
import { useSelectorInView } from './useSelectorInView';

/** Whether the draft has work that the shop's picture can't show yet. */
function isNewer(draft: DraftRecord, last: LastSave) {
  const design = draft.designStructure;
  // A draft without pages has nothing to draw, and an outdated one must not hide the shop's
  // picture.
  if (!design.pages?.length || isOutdated(design, last, draft)) return false;
  // A missing time counts as 0, so it is not later than the shop's.
  const savedAt = Number(design.lastSavedToBackendAt ?? 0);
  return !isSavedInShop(design) || savedAt > Number(last.updatedAt);
}

interface DraftPictureProps {
  item: DraftItem;
  size: number;
}

/** A design as it is now: drawn here as long as the shop has no picture of it. */
export function DraftPicture({ item, size }: DraftPictureProps) {
  const { type, data, localDraftId, productTypeId } = item;
  const draft = useSelectorInView((state) => {
    const known = localDraftId ? state.draft[localDraftId] : undefined;
    const isShown = known && (type === DraftItemType.LOCAL || isNewer(known, data));
    return isShown ? known : undefined;
  });
  const box = { width: size, height: size };
  if (draft) {
    return <DraftFrontPage front={getFrontPage(draft)} productTypeId={productTypeId} {...box} />;
  }
  // A local design whose draft is not in the state has no thumbnail to fall back on, so nothing is
  // drawn.
  if (type === DraftItemType.LOCAL) return null;
  return <ServerThumbnail uri={getSmallPreview(data)} trimId={data.trimId} {...box} />;
}
