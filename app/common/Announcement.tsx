import { AccessibilityInfo, Platform, View, type ViewProps } from 'react-native';
import { useNews } from './useNews';

export interface AnnouncementProps extends ViewProps {
  /** What is said; without it the view is like any other. */
  words?: string;
  /** Errors are said before all else. */
  isError?: boolean;
  /** Such as a total: it is said when it changes, and not when it is first there. */
  isStanding?: boolean;
}

/** Around words that appear by themselves: screen readers say them at once. */
export function Announcement({
  words,
  isError = false,
  isStanding = false,
  ...view
}: AnnouncementProps) {
  useNews(words, isStanding, (news) => {
    // Android hears of it by the view.
    if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibility(news);
  });
  const isLive = isStanding || !!words;
  return <View {...view} aria-live={isLive ? (isError ? 'assertive' : 'polite') : undefined} />;
}
