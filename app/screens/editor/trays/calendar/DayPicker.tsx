import { PickerModal } from '../../../../common/modals/PickerModal';
import { daysInMonth, twoDigits } from '../../../../design/calendarEvents/calendarDates';
import { getShortDate } from '../../../../localisation/formatLocalizedDate';
import { getLocale } from '../../../../localisation/locale';
import { tr } from '../../../../localisation/tr';
import type { TextKey } from '../../../../translations/en-XX';

interface DayPickerProps {
  /** The day that is chosen to begin with, in the month that is offered. */
  date: string;
  onChoose: (day: number) => void;
  onHide: () => void;
}

/** Beside a day, these languages bend the names of the months; we only have them by themselves. */
const BENDING = ['pl', 'cs'];

export function DayPicker({ date, onChoose, onHide }: DayPickerProps) {
  const [year = 0, month = 1, chosen = 1] = date.split('-').map(Number);
  const name = tr(`month.name_long_${month - 1}` as TextKey);
  const isBending = BENDING.includes(getLocale());
  const options = Array.from({ length: daysInMonth(year, month) }, (_, index) => {
    const day = index + 1;
    const short = () => getShortDate(`${date.slice(0, 7)}-${twoDigits(day)}`);
    return { key: String(day), value: isBending ? short() : `${day} ${name}` };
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
