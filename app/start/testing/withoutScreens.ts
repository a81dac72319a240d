/** What tests call of an app that has no screens. It starts the app, as the entry does. */
import { NavigationService } from '../../navigation/NavigationService';
import { firstScreenStands } from '../firstScreen';
import { setUp } from '../setUp';

// Runs as soon as a test imports anything from here. The modules re-exported below are loaded
// before this line, wherever their exports stand, so none of them can count on `setUp` while it
// loads.
setUp();
// No component is rendered here, so this module makes the call itself, after `setUp`.
firstScreenStands();

// The basket is in front, wherever the app goes.
const stack = { routes: [{ name: 'Basket' }], index: 0 };
/**
 * Each level has one route and index 0, so code that follows `routes[index]` and `state` down from
 * the root goes from Tabs to BasketTab to Basket.
 */
const tabs = { routes: [{ name: 'BasketTab', state: stack }], index: 0 };
// Takes the place of a real navigator with just three methods, hence the cast. A call of another
// one, such as the `getCurrentRoute` that renderScreen.tsx uses, would throw here.
NavigationService.instance = {
  // A new object for each call, but around the same `tabs`; as `navigate` and `dispatch` do
  // nothing, the answer is the same after any navigation.
  getRootState: () => ({ routes: [{ name: 'Tabs', state: tabs }], index: 0 }),
  navigate() {},
  dispatch() {},
} as never;

export { getImageFrames } from '../../design/structure/record/frames';
export { addToCart } from '../../services/cart/addToCart';
export { proceedToCheckout } from '../../services/cart/proceedToCheckout';
export { setAbstractProduct } from '../../services/catalogue/appLanding';
export { addTextFrame } from '../../services/design/addTextFrame';
export { applyLayoutToCanvas } from '../../services/design/layoutThunks';
export { createPhotobookFromPhotos } from '../../services/design/loading/createPhotobookFromPhotos';
export { loadCustomerDesign } from '../../services/design/loading/loadCustomerDesign';
export { loadPublicDesign } from '../../services/design/loading/loadPublicDesign';
export { replaceOvertakenDraft } from '../../services/design/loading/replaceOvertakenDraft';
export { resetEditorSlices } from '../../services/design/loading/resetEditorSlices';
export { openEditorFromDesign } from '../../services/design/opening/openEditorFromDesign';
export { openCanvasEditor, openMugEditor } from '../../services/design/opening/openLaidOutEditor';
export { addPhotoFrameToExistingPage, replacePhoto } from '../../services/design/photoThunks';
export { loadDraftToState } from '../../services/design/saving/drafts';
export { refreshDrafts } from '../../services/designLists/fetchDesignList';
export { deleteDraftItem } from '../../services/drafts/deleteDraftItem';
export { dropDeletedDrafts } from '../../services/drafts/dropDeletedDrafts';
export { externalLogin } from '../../services/login/authRequests';
export { currentCustomerId } from '../../services/login/currentUser';
export { logout } from '../../services/login/logout';
export { registerGuest } from '../../services/login/registerGuest';
export { registerGuestLater } from '../../services/login/registerGuestLater';
export {
  getCanvasPaperFormats,
  getLayflat,
  getMugPaperFormats,
  getPhotobookPaperFormats,
} from '../../services/paperFormats/getPaperFormat';
export { chooseCard } from '../../services/payment/chooseCard';
export { placeOrder } from '../../services/payment/placeOrder';
export { createLayflatBookFromPhotos } from '../../services/photobook/createLayflatBookFromPhotos';
export { abstractProductGet } from '../../services/products/abstractProductGet';
export { fetchProductTypes } from '../../services/products/fetchProductTypes';
export * as designStructure from '../../state/designStructure';
export { store } from '../store';
