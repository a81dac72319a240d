/** The shop sends numbers as numbers or as text; what is neither counts as 0. */
export const numberOf = (value: unknown) => Number(value) || 0;
