/**
 * A fixed table of Australian postcode ranges, keyed by zone number. A state or territory may own
 * several zones, so a code such as NSW does not settle the number without a postcode, while a
 * number always leads to one code.
 */
interface AustralianZone {
  /**
   * Repeats the key under which the zone is stored; the two must stay equal.
   */
  id: number;
  name: string;
  code: string;
  /**
   * Postcodes are numbers here, so 0850 is 850 and falls in zone 18, from 800 to 899.
   */
  minZip: number;
  /**
   * Both ends belong to the range. The ranges don't overlap but leave gaps: 2899 lies between
   * zones 3 and 7 and is in neither.
   */
  maxZip: number;
}

/** The shop keeps where in Australia an address lies as one of these numbers. */
export const AU_ZONES: Readonly<Record<number, AustralianZone>> = {
  1: { id: 1, name: 'New South Wales', code: 'NSW', minZip: 1000, maxZip: 1999 },
  2: { id: 2, name: 'New South Wales', code: 'NSW', minZip: 2000, maxZip: 2599 },
  3: { id: 3, name: 'New South Wales', code: 'NSW', minZip: 2620, maxZip: 2898 },
  4: { id: 4, name: 'New South Wales', code: 'NSW', minZip: 2921, maxZip: 2999 },
  5: { id: 5, name: 'Australian Capital Territory', code: 'ACT', minZip: 200, maxZip: 299 },
  6: { id: 6, name: 'Australian Capital Territory', code: 'ACT', minZip: 2600, maxZip: 2619 },
  7: { id: 7, name: 'Australian Capital Territory', code: 'ACT', minZip: 2900, maxZip: 2920 },
  8: { id: 8, name: 'Victoria', code: 'VIC', minZip: 3000, maxZip: 3999 },
  9: { id: 9, name: 'Victoria', code: 'VIC', minZip: 8000, maxZip: 8999 },
  10: { id: 10, name: 'Queensland', code: 'QLD', minZip: 4000, maxZip: 4999 },
  11: { id: 11, name: 'Queensland', code: 'QLD', minZip: 9000, maxZip: 9999 },
  12: { id: 12, name: 'South Australia', code: 'SA', minZip: 5000, maxZip: 5799 },
  13: { id: 13, name: 'South Australia', code: 'SA', minZip: 5800, maxZip: 5999 },
  14: { id: 14, name: 'Western Australia', code: 'WA', minZip: 6000, maxZip: 6797 },
  15: { id: 15, name: 'Western Australia', code: 'WA', minZip: 6800, maxZip: 6999 },
  16: { id: 16, name: 'Tasmania', code: 'TAS', minZip: 7000, maxZip: 7799 },
  17: { id: 17, name: 'Tasmania', code: 'TAS', minZip: 7800, maxZip: 7999 },
  18: { id: 18, name: 'Northern Territory', code: 'NT', minZip: 800, maxZip: 899 },
  19: { id: 19, name: 'Northern Territory', code: 'NT', minZip: 900, maxZip: 999 },
};
