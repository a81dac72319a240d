import { Text, type TextProps } from 'react-native';
import { WholeWords } from './WholeWords';

interface LettersProps extends TextProps {
  isLarge: boolean;
  beside?: number;
}

/** Where letters are large, or have little room, their words stay whole. */
export function Letters({ isLarge, beside, ...text }: LettersProps) {
  const isHeading = text.role === 'heading';
  if (!isLarge && !isHeading && beside === undefined) return <Text {...text} />;
  // A screen has one heading of the first level, which says so.
  return <WholeWords aria-level={isHeading ? 2 : undefined} {...text} beside={beside} />;
}
