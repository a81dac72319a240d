/** Paths on the shop's host, by the name under which the app calls them. */
export const endpoints = {
  // Authentication
  login: '/api/auth/v1/login',
  externalLogin: '/api/auth/v1/login-external',
  logout: '/api/auth/v1/logout',
  register: '/api/auth/v2/register',
  registerGuest: '/api/auth/v1/register-guest',
  refreshToken: '/api/auth/v1/refresh-token',
  recoveryRequest: '/api/auth/v1/password-recovery/request-recovery',
  recoveryChangePassword: '/api/auth/v1/password-recovery/change-password',

  // Customer gallery and uploads
  upload: '/api/customer/gallery/v1/upload',
  importFromUrl: '/api/customer/gallery/v1/import',
  galleryList: '/api/customer/gallery/v1/list',

  // Orders and delivery dates
  orderList: '/api/customer/order/v1/list',
  orderDetails: '/api/customer/order/v1/details',
  cancelReasonList: '/api/customer/order/v1/cancel-reason/list',
  cancelOrder: '/api/customer/order/v1/cancel',
  trackingUrls: '/api/customer/order/v1/tracking-urls',
  lastOrderDateCategoryBatch: '/api/logistics/lastOrderDate/v1/category:batch',
  lastOrderDateProduct: '/api/logistics/lastOrderDate/v1/product',

  // Shipment addresses
  shipmentAddressAdd: '/api/customer/shipment-address/v1/add',
  shipmentAddressList: '/api/customer/shipment-address/v1/list',
  shipmentAddressRemove: '/api/customer/shipment-address/v1/remove',
  shipmentAddressUpdate: '/api/customer/shipment-address/v1/update',

  // Public designs
  publicDesignGet: '/api/design/v1/get',
  publicDesignGetV3: '/api/design/v3/get',
  publicDesignGetV3ProductById: '/api/design/v3/get-by-product-uid',
  editorScenes: '/api/design/v3/editor-scenes/list',
  designPublicUpsellList: 'api/design/v1/upsell/list',
  birthPosterIllustrationList: '/api/design/v1/illustrations-for-birth-posters/list',
  abstractProductDesignGet: '/api/design/v2/abstract-product-design/get',
  abstractProductPage: 'api/design/v2/abstract-product-page/get',

  // Customer designs
  customerDesignList: '/api/customer/design/v1/list',
  customerDesignGet: '/api/customer/design/v1/get',
  customerDesignAdd: '/api/customer/design/v2/add',
  customerDesignUpdate: '/api/customer/design/v2/update',
  customerDesignRemove: '/api/customer/design/v1/remove',
  customerDesignGetV3: '/api/customer/design/v3/get',
  customerDesignAddV3: '/api/customer/design/v3/add',
  customerDesignUpdateV3: '/api/customer/design/v3/update',
  getPersonalizedDesign: '/api/customer/design/v1/personalised/get',
  getPersonalizedDesignV3: '/api/customer/design/v3/personalised/get',
  designPhotoList: '/api/customer/design/v1/photo/list',
  photoRemove: '/api/customer/design/v1/photo/remove',
  photoAttach: '/api/customer/design/v1/photo/attach',
  getDesignPreview: '/api/customer/design/preview/v1/get',
  getDesignPreviewV3: '/api/customer/design/v3/get-preview-types',
  scenePreviews: '/api/customer/design/v3/scene-previews',
  customerClipArts: '/api/customer/design/v3/get-clip-arts',
  designUpsellList: '/api/customer/design/v1/upsell/list',

  // Payment
  paymentCreditCardAdd: '/api/payment/credit-card/v1/add',
  paymentCreditCardRemove: '/api/payment/credit-card/v1/remove',
  paymentCreditCardList: '/api/payment/credit-card/v1/list',
  paymentCreditCardChargeStoredCard: '/api/payment/credit-card/v2/charge-stored-card',
  paymentCreditCardCharge: '/api/payment/credit-card/v2/charge',
  createPaymentSession: '/api/payment/adyen-payment-session/v2/create',

  // Customer profile and settings
  customerProfile: '/api/customer/profile/v1/get',
  updateCommunicationLevel: '/api/customer/settings/communication-level/v1/update',
  accountDelete: '/api/customer/settings/profile/v1/delete',
  pushNotificationsStatusUpdate: '/api/customer/push-notifications/v1/status/update',

  // Products and prices
  productTypes: '/api/product/v1/type/list',
  productPriceList: '/api/product/v1/price/list',
  productPriceListV2: 'api/product/v2/price/list',
  productUpsellList: '/api/product/v1/upsell/list',
  paperFormats: '/api/paper-format/v1/list',
  paperFormat: '/api/paper-format/v1/product-details/list',
  abstractProductGet: '/api/product/v2/abstract-product/get',
  imageResolutionRequirements: 'api/product/image-requirements/v1/resolution',
  readyToHang: '/api/product/v1/mountable',
  priceList: '/price-list?isNativeApp=1',

  // Catalogue
  categoryList: '/api/category/v1/list',
  categoryDesignList: '/api/category/v1/designs/list',
  categoryFilterList: '/api/category/v1/filter/list',
  categoryMatchingProductsList: '/api/category/v1/matching-products/list',
  categoryMatchingProductsListV2: '/api/category/v2/matching-products/list',
  categoryDesignFamilyList: '/api/category/v1/design-family/get',
  designListV3: '/api/category/v3/designs/list',
  categoryShipmentPriceList: '/api/shipment-price/v2/list-detailed',
  shipmentPrice: '/api/shipment-price/v2/list-detailed',

  // Favourites
  favouriteList: '/api/v1/favourites/list',
  favouriteAdd: '/api/v1/favourites/add',
  favouriteDelete: '/api/v1/favourites/delete',

  // Cart
  cartGet: '/api/customer/cart/v1/get',
  cartAddressUpdate: '/api/customer/cart/v1/address/update',
  cartDesignAdd: '/api/customer/cart/v1/design/add',
  cartPublicDesignAdd: '/api/customer/cart/v1/public-design/add',
  productAdd: '/api/customer/cart/v1/product/add',
  cartItemDuplicate: '/api/customer/cart/v1/item/duplicate',
  cartItemRemove: '/api/customer/cart/v1/item/remove',
  cartItemQuantityUpdate: '/api/customer/cart/v1/item/quantity/update',
  cartItemEnvelopeUpdate: '/api/customer/cart/v1/item/envelope/update',
  cartItemSubstrateUpdate: '/api/customer/cart/v1/item/substrate/update',
  cartShipmentMethodUpdate: '/api/customer/cart/v1/shipping-method/update',
  cartVoucherAdd: '/api/customer/cart/v1/voucher/add',
  cartVoucherRemove: '/api/customer/cart/v1/voucher/remove',
  cartLock: '/api/customer/cart/v1/lock',
  cartUnlock: '/api/customer/cart/v1/unlock',
  postPurchase: '/api/customer/cart/v1/post-purchase/campaign',
  crossSellList: '/api/customer/cross-sell/v2/list',
  crossSellSingleItem: '/api/customer/cross-sell/v1/single-item',

  // App content
  contentCreate: '/api/content/app/v1/create/get',
  appMenuGet: '/api/content/app/v1/menu/get',
  productPage: '/api/content/app/v1/create/product-page',
  getDeepLink: '/api/deep-link/v1/get',

  // Calendars, backgrounds and clip-arts
  calendarBackgrounds: '/api/configuration/design-editor/v1/backgrounds/list',
  calendarEventsDefault: '/api/calendar-event/v1/list',
  calendarEventsCustom: '/api/customer/calendar-event/v1/list',
  calendarEventsPosition: '/api/calendar-event/v1/position',
  calendarEventsUpdateList: '/api/customer/calendar-event/v1/bulk-update',
  clipArts: '/api/clip-art/v1/list',
  clipArtsData: '/api/clip-art/v1/get',

  // Configuration and A/B tests
  getConfig: '/api/configuration/v1/list',
  getConfigV2: '/api/configuration/v2/list',
  configurationAbTestList: '/api/configuration/ab-test/v1/list',

  // Search, recommendations and studio
  searchV3: '/api/search/v3/regular',
  searchFallback: '/api/search/v1/fallback',
  searchRecommendedProducts: '/api/recommendation/v2/list',
  relatedProducts: '/api/recommendation/v1/list',
  gettyImagesSearch: '/api/getty-images/v1/search',
  studioAbstractProductGet: '/api/getty-images/v1/studio-abstract-product/get',
  studioGet: '/api/app/studio-selection/v1/get',
  pixleeGetApprovedContentForProduct: '/api/v2/albums/from_sku',

  // Upsell
  upsellEditorScreen: '/api/customer/upsell/v1/editor-screen',
  upsellScreen: '/api/upsell/v1/screen',
  personalizedUpsell: '/api/upsell/v1/personalized',

  // Membership and rewards
  plusAccountStatus: '/api/customer/bm-plus/v2/status',
  plusAccountInfoV3: '/api/customer/bm-plus/v3/info',
  plusAccountDetails: '/api/customer/cart/v1/details',
  plusAccountAdd: '/api/customer/cart/v1/bm-plus/add',
  plusAccountLimits: 'api/customer/cart/v1/bm-plus/limits',
  cancelMembershipDetails: '/api/customer/bm-plus/v1/cancel-confirmation-page',
  cancelMembershipReasons: '/api/customer/bm-plus/v1/cancellation-reasons',
  cancelPlusMembership: '/api/customer/bm-plus/v1/cancel',
  bmPlusSavings: '/api/customer/order/v2/bmplus-savings',
  bmPlusPersonalizedGet: '/api/bm-plus/v1/prebasket-upsell/get',
  bmPlusCartGet: '/api/bm-plus/v1/cart/get',
  bmPlusCartAdd: '/api/bm-plus/v1/cart/add',
  bmPlusModal: '/api/bm-plus/v1/upsell',
  bmPlusHigherDiscount: '/api/bm-plus/v1/higher-discount',
  customerRewardsStatus: '/api/customer/rewards/v1/status',
  credits: '/api/rewards/summary/v1',

  // Reachability
  ping: '/s/images/spacer.gif',
} as const;

export type EndpointKey = keyof typeof endpoints;
