import type { TextProps } from 'react-native';

/**
 * Makes a run of text a link. In the browser a text with only `onPress` can't be reached or
 * pressed by keyboard.
 */
export const linkTo = (onPress?: () => void): TextProps =>
  onPress
    ? ({
        onPress: () => onPress(),
        role: 'link',
        tabIndex: 0,
        onKeyDown: ({ key }: { key: string }) => {
          if (key === 'Enter') onPress();
        },
      } as TextProps)
    : {};
