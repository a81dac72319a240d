import type { BmPlusHigherDiscount } from '../../services/membership/membershipRequests';

export interface Discount {
  /** The usual price stands beside the price, crossed out. */
  isReduced: boolean;
  /** Whole per cent off the usual price; 0 where there is nothing to say. */
  percent: number;
  /** It is what members have as members, or they would save more than that. */
  membership?: 'applied' | 'offered';
}

/**
 * All that is said of a discount follows from the two amounts beside which it stands: what is to pay,
 * and what is usual. Nobody else works it out.
 */
export function describeDiscount(
  price: number | undefined,
  priceInitial: number | undefined,
  higherDiscount?: BmPlusHigherDiscount,
): Discount {
  const usual = price === undefined ? 0 : (priceInitial ?? 0);
  const paid = price ?? 0;
  // Sums of the same amounts may differ by less than can be paid.
  const isReduced = usual - paid > 0.004;
  const rounded = isReduced ? 100 - Math.round((paid / usual) * 100) : 0;
  // Only what is free is "100% off".
  const percent = paid > 0 ? Math.min(rounded, 99) : rounded;

  const { campaign, isHigherDiscountApplied } = higherDiscount ?? {};
  const membersPercent = campaign?.value ?? 0;
  // The shop charges the better of all codes, and that may be another one than the members'.
  const isApplied = isHigherDiscountApplied && percent > 0 && membersPercent === percent;
  const isOffered = !isHigherDiscountApplied && membersPercent > percent;
  return {
    isReduced,
    percent,
    membership: isApplied ? 'applied' : isOffered ? 'offered' : undefined,
  };
}
