import {
  PRODUCT_TYPE_MUGS,
  PRODUCT_TYPE_PERSONALIZED_WALLPAPER,
  PRODUCT_TYPE_PHONE_CASES,
} from '../../products/contentProductNames';
import type { LinkParams } from './DeepLink';

interface LinkRoute {
  /** The word between the scheme and the query. */
  path: string;
  /** The route that it stands for, when that isn't the entry's own name. */
  screenName?: string;
  /** The link's own parameters override them. */
  params?: LinkParams;
  loginRequired?: boolean;
}

const productPageOf = (productName: string) => ({
  screenName: 'ProductDetails',
  params: { isSinglePage: true, productName },
});

/** The words that links in letters, advertisements and notifications use. */
export const DEEP_LINK_ROUTES: Record<string, LinkRoute> = {
  Intro: { path: 'intro' },
  SelectDesignFamily: { path: 'select-family' },
  SelectAbstractDesignFamily: { path: 'select-abstract-family' },
  ViewStudioDesignFamily: { path: 'view-studio-family' },
  SelectProduct: { path: 'select-product' },
  OrderDetails: { path: 'order-details', loginRequired: true },
  Login: { path: 'login' },
  Faq: { path: 'profile-faq' },
  LiveChat: { path: 'live-chat', screenName: 'Support', params: { navigateToLiveChat: true } },
  Basket: { path: 'basket' },
  Drafts: { path: 'drafts' },
  Home: { path: 'home' },
  MyProfile: { path: 'profile', loginRequired: true },
  WalletList: { path: 'profile-wallet', loginRequired: true },
  MyStoreCredits: { path: 'profile-my-store-credits', loginRequired: false },
  CountryAndLanguage: { path: 'profile-locale' },
  AddressBook: { path: 'profile-address-book', loginRequired: true },
  MyPhotos: { path: 'my-photos', screenName: 'Gallery' },
  MyPhotosCreate: { path: 'my-photos-create', screenName: 'CreateAlbum', loginRequired: true },
  Support: { path: 'support', screenName: 'Support' },
  ProductDesigner: { path: 'product-designer' },
  Designer: { path: 'designer' },
  CommunicationSettings: { path: 'communication-settings', loginRequired: true },
  BmPlusModal: {
    path: 'bm-plus-info-modal',
    screenName: 'AccountPlusInfoModal',
    params: { isFromDeepLink: true },
  },
  SelectMugProduct: { path: 'select-format-mugs', ...productPageOf(PRODUCT_TYPE_MUGS) },
  SelectStudioSelectionWallpapersPersonalized: {
    path: 'wallpapers-personalized',
    ...productPageOf(PRODUCT_TYPE_PERSONALIZED_WALLPAPER),
  },
  SelectPhoneCasesPersonalized: {
    path: 'select-format-phone-cases-personalized',
    ...productPageOf(PRODUCT_TYPE_PHONE_CASES),
  },
};
