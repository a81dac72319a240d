/** The day that a text such as "2024-05-01" begins with, in this phone's time. */
export function parseDay(text?: string | null) {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(text ?? '') ?? [];
  return year ? new Date(Number(year), Number(month) - 1, Number(day)) : undefined;
}

/** The month that lies so many months after the one of the date: its first moment. */
export const startOfMonth = (date: Date, monthsLater = 0) =>
  new Date(date.getFullYear(), date.getMonth() + monthsLater, 1);

/** Its last moment. */
export const endOfMonth = (date: Date, monthsLater = 0) =>
  new Date(startOfMonth(date, monthsLater + 1).getTime() - 1);

export const twoDigits = (number: number) => String(number).padStart(2, '0');

/** Months count from 1. */
export const daysInMonth = (year: number, month: number) => new Date(year, month, 0).getDate();

/** Another day of the same month. */
export const dateNumber2DateString = (date: string | null | undefined, day: number) =>
  date ? `${date.slice(0, 7)}-${twoDigits(day)}` : date;
