/*
 * Lets a date or a time be chosen on wheels that stand side by side. All wheels read from one
 * chosen Date; turning one builds a new Date from its number and the other parts, stores it and
 * reports it through onChange. So the owner hears of every turn, not of a final choice. In "date"
 * mode the time of day is kept, whereas "time" mode replaces the day, so only hours and minutes of
 * its result count.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatShortDate } from '../../localisation/formatShortDate';
import { tr } from '../../localisation/tr';
import type { TextKey } from '../../translations/en-XX';
import { type PickerOption, WheelPicker } from '../modals/WheelPicker';

interface DateTimeWheelsProps {
  mode: 'date' | 'time';
  /** What is chosen at the start. */
  date: Date;
  /**
   * Matters in "time" mode only; false adds a wheel for AM and PM.
   */
  is24h: boolean;
  label: string;
  onChange: (date: Date) => void;
}

/**
 * How many years the wheel goes back. With two entries more it ends at next year: in 2030 it runs
 * from 1930 to 2031.
 */
const OLDEST = 100;

const twoDigits = (value: number) => String(value).padStart(2, '0');

/**
 * Options for consecutive numbers. The key is the bare number, which the wheel turns back with
 * Number, whatever name is shown.
 */
const count = (length: number, name: (index: number) => string, from = 0): PickerOption[] =>
  Array.from({ length }, (_, index) => ({
    key: String(from + index),
    value: name(from + index),
  }));

/**
 * Months count from 0, and day 0 is the last day of the month before: daysIn(2024, 1) asks for day
 * 0 of March and gets 29.
 */
const daysIn = (year: number, month: number) => new Date(year, month + 1, 0).getDate();

/** Day, month and year, or an hour, each on a wheel of its own, in the customer's order. */
export function DateTimeWheels({ mode, date, is24h, label, onChange }: DateTimeWheelsProps) {
  const [chosen, setChosen] = useState(date);
  const [year, month, day] = [chosen.getFullYear(), chosen.getMonth(), chosen.getDate()];
  const [hours, minutes] = [chosen.getHours(), chosen.getMinutes()];

  function choose(next: Date) {
    setChosen(next);
    onChange(next);
  }
  /** The last of January, one month on, is the last of February. */
  const chooseDay = (y: number, m: number, d: number) =>
    choose(new Date(y, m, Math.min(d, daysIn(y, m)), hours, minutes));
  /** On a day that has every hour: today may lack one. */
  const chooseTime = (h: number, m: number) => choose(new Date(2000, 0, 1, h, m));

  // The name is also the React key. When "day of 31" becomes "day of 30", a new wheel is built for
  // the shorter list.
  const wheel = (
    name: string,
    options: PickerOption[],
    selected: number,
    onSelect: (value: number) => void,
  ) => (
    <View key={name} style={styles.wheel}>
      <WheelPicker
        label={label}
        options={options}
        selectedKey={String(selected)}
        onChange={(key) => onSelect(Number(key))}
      />
    </View>
  );

  if (mode === 'date') {
    const days = daysIn(year, month);
    const thisYear = new Date().getFullYear();
    const wheels = [
      wheel(`day of ${days}`, count(days, String, 1), day, (d) => chooseDay(year, month, d)),
      wheel(
        'month',
        count(12, (index) => tr(`month.name_short_${index}` as TextKey)),
        month,
        (m) => chooseDay(year, m, day),
      ),
      wheel('year', count(OLDEST + 2, String, thisYear - OLDEST), year, (y) =>
        chooseDay(y, month, day),
      ),
    ];
    // The three numbers of this sample date can't be mistaken for each other, so its text shows
    // the order: "11/22/2001" puts the month first, then day and year.
    const order = formatShortDate(new Date(2001, 10, 22)).match(/\d+/g) ?? [];
    return (
      <View style={styles.row}>
        {order.map((part) => wheels[['22', '11', '2001'].indexOf(part)])}
      </View>
    );
  }
  // An hour is this plus 0 to 11, so 15 is 12 + 3. The 0 is shown as 12: with PM it means noon,
  // with AM midnight.
  const half = hours < 12 ? 0 : 12;
  return (
    <View style={styles.row}>
      {is24h
        ? wheel('hour', count(24, twoDigits), hours, (h) => chooseTime(h, minutes))
        : wheel(
            'hour of 12',
            count(12, (index) => String(index || 12)),
            hours % 12,
            (h) => chooseTime(h + half, minutes),
          )}
      {wheel('minute', count(60, twoDigits), minutes, (m) => chooseTime(hours, m))}
      {!is24h &&
        wheel(
          'half',
          [
            { key: '0', value: 'AM' },
            { key: '12', value: 'PM' },
          ],
          half,
          (start) => chooseTime((hours % 12) + start, minutes),
        )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 8 },
  wheel: { flex: 1 },
});
