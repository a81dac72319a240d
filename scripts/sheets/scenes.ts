/** A screen with what a customer would find there. */
export interface Scene {
  name: string;
  /** As `docs/screens.md` describes them. */
  address: string;
  /** A starting state of the local shop. Anna is logged in where it isn't a guest's. */
  world: string;
}

const of = (world: string, scenes: Record<string, string>): Scene[] =>
  Object.entries(scenes).map(([name, address]) => ({ name, address, world }));

export const scenes: Scene[] = [
  ...of('guest', {
    Home: '/',
    SelectCategory: '/screens/SelectCategory?tile=Cards',
    SelectDesignFamily: '/screens/SelectDesignFamily?categoryId=621',
    ViewDesignFamily: '/screens/ViewDesignFamily?family=wedding-arch-portrait-sage&categoryId=621',
    SelectStudioAbstractDesignFamily: '/screens/SelectStudioAbstractDesignFamily?categoryId=2950',
    ProductDetails: '/screens/ProductDetails?tile=Wallpaper',
    SelectPhotoAlbum: '/screens/SelectPhotoAlbum?book=80',
    SelectPhotos: '/screens/SelectPhotos?book=80',
    ViewPhotobook: '/screens/ViewPhotobook?book=80&photos=40',
    PhotobookEditor: '/screens/PhotobookEditor?book=80&photos=40',
    Editor: '/screens/Editor?design=wedding-arch-portrait-sage&filled=true',
    CardPreview: '/screens/CardPreview?design=wedding-arch-portrait-sage&filled=true',
    Search: '/screens/Search',
    Login: '/screens/Login',
    Registration: '/screens/Registration',
    ForgotPassword: '/screens/ForgotPassword',
  }),
  ...of('guest-with-basket', { BasketOfGuest: '/screens/Basket' }),
  ...of('ready-to-order', {
    Basket: '/screens/Basket',
    ReviewOrder: '/screens/ReviewOrder',
    ListAddresses: '/screens/ListAddresses',
    EditAddress: '/screens/EditAddress',
    ListCreditCard: '/screens/ListCreditCard',
    EditCreditCard: '/screens/EditCreditCard',
    MyAccount: '/screens/MyAccount',
  }),
];
