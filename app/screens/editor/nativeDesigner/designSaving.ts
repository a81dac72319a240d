import { NO_PICTURE_URL } from '../../../design/formats/formatConstants';
import type {
  MediaElement,
  Spread,
  SpreadPage,
} from '../../../design/formats/spread/SpreadDocument';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { mergePhotoLists } from '../../../services/design/loading/mergePhotoLists';
import { parseProductDesignStructure } from '../../../services/design/parseProductDesignStructure';
import { saveCurrentDraft } from '../../../services/design/saving/drafts';
import { saveDraftToBackend } from '../../../services/design/saving/saveDraftToBackend';
import { serializeToSpreadDesign } from '../../../services/design/serializeToSpreadDesign';
import * as designStructure from '../../../state/designStructure';
import { lowDpiResolutionSelector } from '../../../state/issuesTracker';
import type { AppThunk } from '../../../state/types';
import type { DesignerDesignDocument } from './payloads';

type WithExtra = { extra?: unknown };

/** The designer can't read a list there. */
const withRecordAsExtra = <Box>(boxes: Box[]) =>
  boxes.map((box) => (Array.isArray((box as WithExtra).extra) ? { ...box, extra: {} } : box));

const mapMedia = (spreads: Spread[], change: (media: MediaElement[]) => MediaElement[]) =>
  spreads.map((spread) => ({
    ...spread,
    pages: spread.pages.map((page) =>
      page.groups?.media
        ? { ...page, groups: { ...page.groups, media: change(page.groups.media) } }
        : page,
    ),
  }));

const isEmptyFrame = ({ url, type }: MediaElement) => url === NO_PICTURE_URL && type !== 'addon';

/** The open design as the designer takes it: without empty frames, its elements numbered from 1. */
export const getDesignData =
  (): AppThunk<Promise<DesignerDesignDocument>> => async (_dispatch, getState) => {
    const state = getState();
    const document = await serializeToSpreadDesign(
      state.designStructure,
      lowDpiResolutionSelector(state),
    );
    let count = 0;

    function toDesignerElement(element: MediaElement) {
      count += 1;
      const { html: _, ...own } = element as MediaElement & { html?: string };
      const isUnloadedSticker = own.url === NO_PICTURE_URL;
      return {
        ...own,
        ...(isUnloadedSticker && { url: String(own.imageId), addonId: Number(own.addonId) }),
        uuid: count,
      } as unknown as MediaElement;
    }

    const toDesignerPage = (page: SpreadPage): SpreadPage => {
      const { content, mediabox, bleed } = page.groups ?? {};
      return {
        ...page,
        groups: {
          ...page.groups,
          ...(content && { content: withRecordAsExtra(content) }),
          ...(mediabox && { mediabox: withRecordAsExtra(mediabox) }),
          ...(bleed && { bleed: withRecordAsExtra(bleed) }),
        },
      };
    };
    const spreads = mapMedia(document.spreads, (media) =>
      media.filter((element) => !isEmptyFrame(element)).map(toDesignerElement),
    );

    return {
      ...document,
      spreads: spreads.map((spread) => ({ ...spread, pages: spread.pages.map(toDesignerPage) })),
      plugins: [],
    };
  };

/**
 * The designer numbers its elements anew in each document. Here a number would stand for the photo, and
 * pictures without a name for one and the same.
 */
const withNamedPictures = (document: DesignerDesignDocument): DesignerDesignDocument => ({
  ...document,
  spreads: mapMedia(document.spreads, (media) =>
    media.map((element) => {
      if (element.type === 'text') return element;
      const imageId = element.imageId ?? element.url;
      return { ...element, imageId, uuid: `${imageId}-${element.uuid}` };
    }),
  ),
});

/** The document becomes the open design, and its draft: a change of the product begins with them. */
export const takeOver =
  (document: DesignerDesignDocument): AppThunk<Promise<DesignStructure>> =>
  async (dispatch, getState) => {
    const before = getState().designStructure;
    const { productUid, productId, productTypeId, categoryId } = before;
    const made = await parseProductDesignStructure(
      {
        productUid: document.product_uid ?? productUid ?? '',
        productId: productId ?? '',
        productTypeId: productTypeId!,
        categoryId,
        designStructure: withNamedPictures(document),
      },
      { isOwnDocument: true },
    );
    if (!made) throw new Error('The designer gave a design without pages');
    const { pages, photos } = getState().designStructure;
    dispatch(
      designStructure.setData({
        pages: made.pages.map((page, index) => ({
          ...page,
          uuid: pages[index]?.uuid ?? page.uuid,
          designBackground: pages[index]?.designBackground,
        })),
        photos: mergePhotoLists(photos, made.photos),
      }),
    );
    dispatch(saveCurrentDraft());
    return getState().designStructure;
  };

/**
 * Keeps what the designer has made, on this phone and in the shop. Resolves with whether the shop has it;
 * rejects when the document can't be read.
 */
export const saveDesign =
  (text: string): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const { draftId } = await dispatch(takeOver(JSON.parse(text)));
    return dispatch(saveDraftToBackend(draftId ?? '', (design) => !isSavedInShop(design))).then(
      () => true,
      () => false,
    );
  };

/** The shop's number of the open design, which photos and previews are asked for by. */
export const getSavedDesignId = (): AppThunk<Promise<number>> => async (dispatch, getState) => {
  const idOf = () => getState().designStructure.customerDesignId;
  if (!idOf()) await dispatch(saveDesign(JSON.stringify(await dispatch(getDesignData()))));
  const id = idOf();
  if (!id) throw new Error('The shop does not have the design yet');
  return Number(id);
};
