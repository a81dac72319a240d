import type { Destination, RouteName, RouteParams } from '../../navigation/RouteParams';
import { CategorySortBy } from '../../products/CategorySortBy';
import type { DeepLink, LinkParams } from './DeepLink';

/** The link says too little for its screen. */
export class IncompleteLink extends Error {}

export const text = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number'
    ? String(value).trim() || undefined
    : undefined;

export function number(value: unknown) {
  const read = Number(text(value) ?? Number.NaN);
  return Number.isFinite(read) ? read : undefined;
}

export const flag = (value: unknown) =>
  value === true || value === 'true' || value === '1' || undefined;

function needed<Value>(value: Value | undefined) {
  if (value === undefined) throw new IncompleteLink();
  return value;
}

/** Other numbers have a meaning within the app, such as a list without a category. */
export function categoryOf({ categoryId, cid }: LinkParams) {
  const read = number(categoryId) ?? number(cid);
  return read && read > 0 ? read : undefined;
}

function sortByOf({ sortBy }: LinkParams) {
  const read = number(sortBy);
  return read !== undefined && read in CategorySortBy ? (read as CategorySortBy) : undefined;
}

const nothing = () => undefined;

/**
 * The routes that a link can open, each with what it takes from the link. Nothing else of a link
 * reaches a screen: texts only as what the screen expects, lists and records never.
 */
const readers = {
  AccountPlusInfoModal: () => ({ isFromDeepLink: true }),
  AddressBook: nothing,
  CommunicationSettings: nothing,
  CountryAndLanguage: nothing,
  Faq: nothing,
  Favourites: nothing,
  Login: nothing,
  MyOrders: nothing,
  MyProfile: nothing,
  MyStoreCredits: nothing,
  OrderDetails: ({ orderId, orderItemId }) => ({
    orderId: needed(number(orderId) ?? text(orderId)),
    orderItemId: number(orderItemId) ?? text(orderItemId),
  }),
  ProductDetails: ({ productId, paperTypeId, internalUid, title, isSelectMyPhotos }) => ({
    productId: needed(number(productId)),
    paperTypeId: number(paperTypeId),
    internalUid: text(internalUid),
    title: text(title),
    isSelectMyPhotos: flag(isSelectMyPhotos),
  }),
  SelectAbstractDesignFamily: (link) => ({
    categoryId: needed(categoryOf(link)),
    categoryName: text(link.categoryName),
    sortBy: sortByOf(link),
    isStudioSelection: flag(link.isStudioSelection),
  }),
  SelectDesignFamily: (link) => ({
    categoryId: needed(categoryOf(link)),
    isSelectMyPhotos: flag(link.isSelectMyPhotos),
  }),
  SelectStudioAbstractDesignFamily: (link) => ({
    categoryId: needed(categoryOf(link)),
    categoryName: text(link.customTitle),
    isSelectMyPhotos: false,
    isStudioSelection: true,
  }),
  StudioSelection: nothing,
  Support: ({ navigateToLiveChat }) => ({ navigateToLiveChat: flag(navigateToLiveChat) }),
  ViewDesignFamily: (link) => ({
    categoryId: needed(categoryOf(link)),
    designId: needed(text(link.designId)),
    productTypeId: number(link.productTypeId),
    spotFinishId: number(link.spotFinishId),
    trimId: number(link.trimId),
    categoryAnalyticsName: text(link.categoryAnalyticsName),
    isSelectMyPhotos: flag(link.isSelectMyPhotos),
    isPublicNonPersonalized: flag(link.isPublicNonPersonalized),
  }),
  WalletList: nothing,
} satisfies { [Name in RouteName]?: (link: LinkParams) => RouteParams[Name] };

type LinkedRoute = keyof typeof readers;

/** What a link's own words say to a screen. Throws when something is missing. */
export const readParams = <Name extends LinkedRoute>(name: Name, link: LinkParams) =>
  readers[name](link) as RouteParams[Name];

/** The screen that goes by the link's word, in whatever letters. */
export function readDestination({ word, params }: DeepLink): Destination | undefined {
  const routeName = (Object.keys(readers) as LinkedRoute[]).find(
    (name) => name.toLowerCase() === word.toLowerCase(),
  );
  return routeName && ({ routeName, params: readParams(routeName, params) } as Destination);
}
