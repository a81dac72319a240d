import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface WebPageHandle {
  /** To the page before, when a link was followed; false on the first. */
  goBack(): boolean;
  /** After a link that led nowhere: once more, or back to where it stood. */
  reload(): void;
  /** Whatever is typed into loses the keyboard. */
  blur(): void;
}

/** A page of the web inside a screen. */
export interface WebPageProps {
  ref?: Ref<WebPageHandle>;
  uri: string;
  /** What it is, for those who can't see it. */
  label: string;
  /** Knows nothing of earlier visits, and leaves nothing for later ones. */
  isPrivate?: boolean;
  /** Above the app, where no screen's own swipes are in the way. Its pictures may come from anywhere. */
  isAboveApp?: boolean;
  /** It draws with the graphics chip, as 3D views do. */
  is3D?: boolean;
  /** Whether a page to which it leads may be shown here, too. Any other opens in the browser. */
  isShownHere?: (address: string) => boolean;
  onLoad?: () => void;
  /** There is no such page, or no answer. `isGone`: the system has ended the view, which stays blank. */
  onFail?: (isGone?: boolean) => void;
  /** What the page says to the app, with the address of the page that speaks. */
  onMessage?: (message: string, from: string) => void;
  style?: StyleProp<ViewStyle>;
}
