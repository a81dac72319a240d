import type { RouteName } from '../app/navigation/RouteParams';

/** What a newcomer presses before the shop opens. */
export const intro = ['Skip', 'Skip for now'];

/**
 * With what the screens are opened, a line each, written as the query of `/screens/<route>` in the
 * browser (see `docs/screens.md`). One that needs nothing has no line: every screen is opened.
 */
export const openedWith: Partial<Record<RouteName, string>> = {
  SelectCategory: 'tile=Cards',
  SelectDesignFamily: 'categoryId=621',
  SelectAbstractDesignFamily: 'categoryId=1531',
  SelectStudioAbstractDesignFamily: 'categoryId=2950',
  ViewStudioDesignFamily: 'categoryId=2950&designId=art-lake-173-30',
  AbstractFramesUpsell: 'categoryId=2950&designId=art-lake-173-30&productId=2846',
  SelectFormat: 'tile=Photobooks',
  SelectCalendarStart: 'publicDesignId=calendar-leaves-portrait-sage&categoryId=312',
  ProductDetails: 'productId=2502&paperTypeId=1',
  ProductPageUpsell: 'tile=Wallpaper&categoryId=1527&offerFor=wallpaper_300x250',
  ViewDesignFamily: 'family=wedding-arch-portrait-sage&categoryId=621',
  SearchResults: 'searchKeyword=poster',
  OrderDetails: 'orderId=1',
  Editor: 'publicDesignId=thanks-photo-landscape-stone',
  DesignStickersEditor: 'publicDesignId=thanks-photo-landscape-stone',
  ViewPhotobook: 'book=80&photos=30',
  ReviewPhotobook: 'book=80&photos=30&preview=true',
  SelectPhotoAlbum: 'book=80',
  SelectPhotos: 'book=80',
  SelectGooglePhotosItems: 'book=80',
  SelectFacebookPhotosItems: 'book=80',
  SelectInstagramPhotosItems: 'book=80',
  SelectBookTitle: 'book=80',
  ChangePhotos: 'book=80&photos=30&choosing=true',
  PhotobookEditor: 'book=80&photos=3&pageMode=INNER',
  LabelEditor: 'publicDesignId=address-labels-sage',
  PhotoPrintEditor: 'publicDesignId=photo-prints',
  CardPreview: 'design=thanks-photo-landscape-stone&filled=true',
  ReviewCard: 'design=thanks-photo-landscape-stone&filled=true&preview=true',
  FoilCardUpsell: 'design=thanks-photo-landscape-stone&filled=true',
  TrimCardUpsell: 'design=thanks-photo-landscape-stone&filled=true',
  CalendarPreview: 'design=calendar-lora-landscape-stone&filled=true',
  ReviewCalendar: 'design=calendar-lora-landscape-stone&filled=true&preview=true',
  ChoosePaperType: 'design=thanks-photo-landscape-stone',
  ChooseEnvelope: 'design=thanks-photo-landscape-stone',
  FrameUpsell: 'design=poster-gallery-30-stone&filled=true',
  CanvasPreview: 'design=canvas-slim-20x20&filled=true',
  BirthPosterPreview: 'design=birth-poster-2-30-sage',
  MugPreview: 'design=mug-simple-20x9&filled=true',
  ReviewMug: 'design=mug-simple-20x9&filled=true&fromBasket=true',
  ClipArtsDesigns: 'clipArtCategoryId=3',
  ClipArtsDesignsModal: 'clipArtCategoryId=3',
  ChooseFormatsModal: 'tile=Wallpaper',
  StudioAbstractProductPickModal: 'orientation=horizontal&imageId=bm-beach',
  ChangePassword: 'email=anna@example.com',
  SimilarPhotos: 'photo={"image":{"uri":""}}&photos=[]&sections=[]',
};

/** What is pressed on a screen, by its words, its name or its test id, before the next is opened. */
export const pressedThere: Partial<Record<RouteName, string[]>> = {
  SelectPhotoAlbum: ['LocalPhotosScreen'],
  // What lies above it is a modal, too.
  AccountPlusUpsellModal: ['account_plus_upsell.close'],
};

/**
 * Another screen takes their place at once: a newcomer is signed in nowhere, and has neither an
 * address nor an order, nor anything in the basket.
 */
export const giveWay: RouteName[] = [
  'SelectGooglePhotosItems',
  'SelectFacebookPhotosItems',
  'ListAddresses',
  'OrderDetails',
  'PayByCreditCard',
  'ReviewOrder',
];
