/** The shop's words on the end of a membership, with the days that are left. */
export const fillDays = (text: string | undefined, days: number | undefined) =>
  (text ?? '').replace('{expiration_days}', String(days ?? ''));
