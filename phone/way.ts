import type { RouteName, RouteParams } from '../app/navigation/RouteParams';

/** What a newcomer presses before the shop opens. */
export const intro = ['Skip', 'Skip for now'];

/**
 * With what the screens are opened, a line each; one that needs nothing has no line. Every screen of
 * `app/start/screens.tsx` is opened.
 */
export const openedWith: { [Name in RouteName]?: RouteParams[Name] } = {
  SimilarPhotos: { photo: { image: { uri: '' } }, photos: [], sections: [] },
};

/** These lead back at once while nobody is signed in with the service. */
export const leadBack: RouteName[] = ['SelectGooglePhotosItems', 'SelectFacebookPhotosItems'];
