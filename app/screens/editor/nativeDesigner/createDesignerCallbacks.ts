/*
 * Implements the requests of the native designer on top of the store, the shop's services and
 * navigation. Documents arrive as JSON text, and most requests return JSON text for `NativeEditor`
 * to hand on. Previews, prices, leaving and buying save the document first, because the work after
 * it relies on the saved design. Failures differ by request: some become an empty answer, others
 * reject and are handled by the caller.
 */
import { Platform } from 'react-native';
import { findWallartSchemaByName } from '../../../design/layouts/tables/wallArtSchemas';
import { tr } from '../../../localisation/tr';
import type { EditorParams, MembershipOffer } from '../../../navigation/RouteParams';
import type { Navigation } from '../../../navigation/ScreenProps';
import { findPosterBindingItem } from '../../../products/frames';
import {
  isApparelTypeId,
  isMugTypeId,
  isPhoneCaseTypeId,
  isWallArtTypeId,
  type ProductTypeIdLike,
} from '../../../products/productTypePredicates';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { fetchDesignBackgroundsRequest } from '../../../services/design/requests/fetchDesignBackgroundsRequest';
import { fetchDesignPhotos } from '../../../services/design/requests/fetchDesignPhotos';
import { refreshDrafts } from '../../../services/designLists/fetchDesignList';
import { galleryPhotoImportV1Request } from '../../../services/upload/galleryPhotoImportV1Request';
import { productItemSelector } from '../../../state/appLandingSelectors';
import { getRemotePhotosForCurrentDesign } from '../../../state/designPhotos';
import type { AppDispatch, RootState } from '../../../state/types';
import { addDesignToCartWithNavigation } from './addToBasket';
import { fetchAddonCatalogue } from './clipArts';
import { getDesignData, getSavedDesignId, saveDesign } from './designSaving';
import { buildFormatSelectors, onFormatChanged } from './formatSelectors';
import type { DesignerCallbacks } from './NativeEditor';
import type {
  DesignerDesignDocument,
  DesignerGalleryPhoto,
  DesignerUploadedPhoto,
  InitialLayoutScheme,
  PreviewData,
} from './payloads';
import { get2dPreviews, get3dPreviewUrl, getLayouts } from './previews';
import { getPriceReport } from './priceReport';

/** Until then the designer has seen that the design is in the basket. */
const COVER_DELAY = 1000;

/**
 * Sends one event at most; a product outside these three kinds is left without one.
 */
function trackExitSave(productTypeId: ProductTypeIdLike) {
  const { EXIT_SAVE_PHONECASE, EXIT_SAVE_APPAREL, EXIT_SAVE_MUG } = AnalyticsEvent;
  if (isPhoneCaseTypeId(productTypeId)) trackAnalyticsEvent(EXIT_SAVE_PHONECASE);
  else if (isApparelTypeId(productTypeId)) trackAnalyticsEvent(EXIT_SAVE_APPAREL);
  else if (isMugTypeId(productTypeId)) trackAnalyticsEvent(EXIT_SAVE_MUG);
}

export interface Surroundings {
  params: EditorParams;
  toggleLoading: (isLoading: boolean) => void;
  /** The membership, where it is to be offered on the way to the basket. */
  offer?: MembershipOffer;
}

/** Turns each of the designer's requests into work for the shop, and its answer into JSON. */
export function createDesignerCallbacks(
  { dispatch, getState }: { dispatch: AppDispatch; getState: () => RootState },
  navigation: Navigation,
  surroundings: { readonly current: Surroundings },
): DesignerCallbacks {
  // A function and not a value, because the callbacks outlive the state they were created with.
  const productTypeId = () => getState().designStructure.productTypeId;

  /** Without a word of the failure: the designer shows no stickers then. */
  const fetchStickers = async (query: string, categoryId: number) => {
    // A single clip-art without a price also ends here, and the empty text replaces the whole
    // catalogue.
    try {
      return JSON.stringify(await dispatch(fetchAddonCatalogue(query, categoryId)));
    } catch {
      return '';
    }
  };

  // Never rejects: a failed photo becomes an entry whose name is the error text and whose
  // addresses are empty. It keeps its source id, so the entry can still be matched to the photo
  // sent.
  async function importPhoto(photo: DesignerUploadedPhoto): Promise<DesignerGalleryPhoto> {
    const { photoName, awsTempUrl, sourcePhotoId } = photo;
    try {
      const { n, previewUrl, url, sourcePictureId } = await galleryPhotoImportV1Request({
        filename: photoName,
        url: awsTempUrl,
        customerDesignId: await dispatch(getSavedDesignId()),
        sourcePictureId: sourcePhotoId,
      });
      return { name: n, previewUrl, url, sourcePictureId };
    } catch {
      const name = tr('editor.error.image_upload');
      return { name, previewUrl: '', url: '', sourcePictureId: sourcePhotoId };
    }
  }

  return {
    fetchDesignStructure: async () => JSON.stringify(await dispatch(getDesignData())),

    fetchInitialLayoutSchemes(text) {
      // An empty text means there are no schemes, either for another product or, below, because no
      // spread's schema was found.
      if (!isWallArtTypeId(productTypeId())) return '';
      const { spreads } = JSON.parse(text) as DesignerDesignDocument;
      // A spread whose schema name is unknown is dropped; of three spreads with one unknown, two
      // schemes remain.
      const schemes = spreads.flatMap(({ name, layoutSchemaName }): InitialLayoutScheme[] => {
        const layoutScheme = findWallartSchemaByName(layoutSchemaName);
        return layoutScheme ? [{ spreadName: name, layoutScheme }] : [];
      });
      return schemes.length > 0 ? JSON.stringify(schemes) : '';
    },

    async fetchPreviewData(text) {
      // The pictures are of the design as the shop has it.
      await dispatch(saveDesign(text));
      // A failure of the save or of either preview rejects the request, which `NativeEditor` turns
      // into its preview error.
      const flatPreviews = await dispatch(get2dPreviews());
      const the3dPreviewUrl = await dispatch(get3dPreviewUrl());
      return JSON.stringify({ flatPreviews, the3dPreviewUrl } satisfies PreviewData);
    },

    async fetchPhotoGalleryList() {
      // The request fills the store, and the list is then read from there, so it must finish
      // first.
      await dispatch(fetchDesignPhotos(await dispatch(getSavedDesignId()), 0));
      const photos = getRemotePhotosForCurrentDesign(getState()).map(
        ({ name, previewUrl, sourceUri, sourcePhotoId }) => ({
          name,
          previewUrl,
          url: sourceUri,
          sourcePictureId: sourcePhotoId,
        }),
      );
      return JSON.stringify(photos);
    },

    async importPhotosToGallery(photos) {
      // Android tells them as text.
      const list: DesignerUploadedPhoto[] =
        typeof photos === 'string' ? JSON.parse(photos) : photos;
      const imported: DesignerGalleryPhoto[] = [];
      // One photo at a time, which keeps the answers in the order of the request; a failed one
      // doesn't stop the rest.
      for (const photo of list) imported.push(await importPhoto(photo));
      return JSON.stringify(imported);
    },

    onFormatChanged: async (callBackData, document) =>
      JSON.stringify(await dispatch(onFormatChanged(callBackData, document))),

    save: (document) => dispatch(saveDesign(document)),

    async saveAndExit(document) {
      // If saving fails, the steps below are skipped: no event is sent and the screen stays.
      await dispatch(saveDesign(document));
      trackExitSave(productTypeId());
      // Not awaited, so leaving doesn't wait for the list of drafts.
      dispatch(refreshDrafts());
      navigation.goBack();
    },

    async addToBasket(document) {
      // A save that rejects and one that yields nothing count alike: `false` makes `NativeEditor`
      // show the basket error and keep the designer open.
      if (!(await dispatch(saveDesign(document)).catch(() => false))) return false;
      const { toggleLoading } = surroundings.current;
      if (Platform.OS === 'ios') toggleLoading(true);
      // Not awaited: `true` tells that the design is saved and on its way, and lets the designer
      // close while the cart is still being updated. On iOS the loading screen covers it at once,
      // on Android after a second.
      dispatch(addDesignToCartWithNavigation({ navigation, ...surroundings.current }));
      if (Platform.OS === 'android') setTimeout(toggleLoading, COVER_DELAY, true);
      return true;
    },

    fetchLayouts: async () => JSON.stringify(getLayouts(getState())),
    fetchFormats: async () => JSON.stringify(await dispatch(buildFormatSelectors())),
    fetchAddons: () => fetchStickers('', 0),
    // The id may come as text, so '12' becomes 12; 0 in the calls beside it asks for the whole
    // catalogue.
    fetchAddonsForCategoryId: (categoryId) => fetchStickers('', Number(categoryId)),
    fetchAddonsQuery: (query) => fetchStickers(query, 0),

    async fetchDesignGroundImages(productUid) {
      const { posterBindingProductId } = getState().designStructure;
      // The poster's frame, where there is one, goes along in the request for the scenes.
      const frame = findPosterBindingItem(productItemSelector(getState()), posterBindingProductId);
      try {
        const { scenes } = await fetchDesignBackgroundsRequest(productUid, frame?.productUid);
        return JSON.stringify(scenes ?? []);
      } catch {
        // A failed request looks like a product without scenes: both give an empty list.
        return '[]';
      }
    },

    async fetchPriceReport(text, uuid) {
      try {
        // The report needs the saved design and the current format choices, so these steps run in
        // order.
        await dispatch(saveDesign(text));
        const selectors = await dispatch(buildFormatSelectors());
        const { productName } = surroundings.current.params;
        const priceReport = await dispatch(
          getPriceReport(JSON.parse(text), selectors, productName),
        );
        // iOS gets the request's id along with the report. On Android an undefined report stays
        // undefined when stringified, which clears the price; on iOS an object with the id
        // remains.
        return JSON.stringify(Platform.OS === 'ios' ? { uuid, priceReport } : priceReport);
      } catch {
        // Read by `NativeEditor` as no news, so the previous price stays in place.
        return '';
      }
    },

    onHostActionTriggered(actionId) {
      // Other action ids are ignored.
      if (actionId === 'bmplus_learn_more') navigation.navigate('AccountPlusInfoModal');
    },
  };
}
