import { ThemeText, type ThemeTextProps } from '../../common/theme/ThemeText';

/** How many digits stand in each group that isn't shown. */
const HIDDEN: Record<string, number[]> = {
  visa: [4, 4, 4],
  mc: [4, 4, 4],
  amex: [4, 4, 3],
  diners: [4, 4, 2],
};

export const maskCardNumber = (number: string, cardType: string) =>
  HIDDEN[cardType] && [...HIDDEN[cardType].map((count) => '•'.repeat(count)), number].join(' ');

export interface MaskedCardNumberProps extends ThemeTextProps {
  /** The last four digits. */
  number: string;
  cardType: string;
}

/** A card's number, of which only the end is known. Nothing for what is no card. */
export function MaskedCardNumber({ number, cardType, ...props }: MaskedCardNumberProps) {
  const masked = maskCardNumber(number, cardType);
  if (!masked) return null;
  return (
    <ThemeText aria-label={number} {...props}>
      {masked}
    </ThemeText>
  );
}
