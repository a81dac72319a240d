import { formatLocalizedDate } from '../../localisation/formatLocalizedDate';

/** The customer's day so many days after an order, whose time the shop gives in Greenwich. */
export function getDeliveryDate(orderDate: string, days: number): string {
  const [year = 0, month = 1, day = 1, ...time] = orderDate.split(/[\s\-:T]+/).map(Number);
  const [hours = 0, minutes = 0, seconds = 0] = time.map((part) => part || 0);
  const placed = new Date(Date.UTC(year, month - 1, day, hours, minutes, seconds));
  // Counted in UTC, where every day has 24 hours.
  const arrival = Date.UTC(placed.getFullYear(), placed.getMonth(), placed.getDate() + days);
  return formatLocalizedDate(arrival, 'UTC:ddd dd mmm');
}
