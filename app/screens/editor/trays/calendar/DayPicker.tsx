/*
 * Offers the days of one month in a picker and reports the chosen one as a number. Month and
 * preselected day both come from the date passed in, and the caller puts the new date together.
 */
import { PickerModal } from '../../../../common/modals/PickerModal';
import { daysInMonth } from '../../../../design/calendarEvents/calendarDates';
import { formatLocalizedDate } from '../../../../localisation/formatLocalizedDate';
import { tr } from '../../../../localisation/tr';
import type { TextKey } from '../../../../translations/en-XX';

interface DayPickerProps {
  /** The day that is chosen to begin with, in the month that is offered. */
  date: string;
  onChoose: (day: number) => void;
  onHide: () => void;
}

export function DayPicker({ date, onChoose, onHide }: DayPickerProps) {
  // From 2025-03-14 come year 2025, month 3 and day 14. This month counts from 1, while the
  // translation keys and Date count from 0, hence the two subtractions below.
  const [year = 0, month = 1, chosen = 1] = date.split('-').map(Number);
  const name = tr(`month.name_long_${month - 1}` as TextKey);
  const options = Array.from({ length: daysInMonth(year, month) }, (_, index) => {
    // The key is the plain number as text, so that it matches selectedValue and can be turned back
    // in onValueChange.
    const day = index + 1;
    return {
      key: String(day),
      value: formatLocalizedDate(new Date(year, month - 1, day), 'd mmmm'),
    };
  });
  return (
    <PickerModal
      visible
      label={name}
      options={options}
      selectedValue={String(chosen)}
      onValueChange={(key) => onChoose(Number(key))}
      onHide={onHide}
    />
  );
}
