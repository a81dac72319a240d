import { useEffect } from 'react';
import { AccessibilityInfo, Platform, View, type ViewProps } from 'react-native';

export interface AnnouncementProps extends ViewProps {
  /** What is said; without it the view is like any other. */
  words?: string;
  /** Errors are said before all else. */
  isError?: boolean;
}

/** Around words that appear by themselves: screen readers say them at once. */
export function Announcement({ words, isError = false, ...view }: AnnouncementProps) {
  useEffect(() => {
    // Android hears of it by the view.
    if (words && Platform.OS === 'ios') AccessibilityInfo.announceForAccessibility(words);
  }, [words]);
  return <View {...view} aria-live={words ? (isError ? 'assertive' : 'polite') : undefined} />;
}
