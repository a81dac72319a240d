import { DAY } from '../../helpers/timeUnits';
import { formatLocalizedDate } from '../../localisation/formatLocalizedDate';

/** The customer's day so many days after an order, whose time the shop gives in Greenwich. */
export function getDeliveryDate(orderDate: string, days: number): string {
  const [year = 0, month = 1, day = 1, ...time] = orderDate.split(/[\s\-:T]+/).map(Number);
  const [hours = 0, minutes = 0, seconds = 0] = time.map((part) => part || 0);
  const placed = Date.UTC(year, month - 1, day, hours, minutes, seconds);
  return formatLocalizedDate(placed + days * DAY, 'ddd dd mmm');
}
