import type { StyleProp, TextStyle } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { formatLocalizedDate, parseLocalDay } from '../../localisation/formatLocalizedDate';
import { tr, withColon } from '../../localisation/tr';

/** As it came, where it is no date: browsers read "5 Jan" as a day of 2001. It stays on one line. */
const formatDay = (day: string) =>
  (/^\d{4}-\d{2}-\d{2}/.test(day)
    ? formatLocalizedDate(parseLocalDay(day), 'ddd dd mmm')
    : day
  ).replaceAll(' ', '\u00a0');

interface DeliveryRangeProps {
  minDelivery: string;
  maxDelivery: string;
  noLabel?: boolean;
  customStyle?: StyleProp<TextStyle>;
}

export const DeliveryRange = ({
  minDelivery,
  maxDelivery,
  noLabel = false,
  customStyle,
}: DeliveryRangeProps) => (
  <ThemeText small color={colors.fontPrimaryLight3} style={customStyle}>
    {noLabel ? '' : `${withColon(tr('common.delivery'))} `}
    {`${formatDay(minDelivery)}\u00a0- ${formatDay(maxDelivery)}`}
  </ThemeText>
);
