import type { RouteName, RouteParams } from '../../navigation/RouteParams';

/** What stands in a link's query, all of it texts from outside. */
export type LinkParams = Record<string, unknown>;

export interface DeepLink {
  /** As the link says it: "profile-wallet". */
  word: string;
  params: LinkParams;
}

interface Place {
  /**
   * Opens there: in the home tab alone, in the account tab above what is open in it. Without it,
   * above what the customer sees.
   */
  tab?: 'HomeTab' | 'MyAccountTab';
  /** Guests log in first, and are taken there afterwards. */
  login?: boolean;
}

/**
 * What the screen takes from the link. Nothing else of it reaches the screen: texts only as what the
 * screen expects, lists and records never.
 */
type Reader<Name extends RouteName> = (link: LinkParams) => RouteParams[Name];

type LinkedScreenOf<Name extends RouteName> = Place & {
  open: Name;
} & (undefined extends RouteParams[Name] ? { params?: Reader<Name> } : { params: Reader<Name> });

export type LinkedScreen = { [Name in RouteName]: LinkedScreenOf<Name> }[RouteName];

/** What a word opens: a screen, or what takes more than a screen's name. */
export type LinkRoute = LinkedScreen | { open: (link: DeepLink) => unknown };
