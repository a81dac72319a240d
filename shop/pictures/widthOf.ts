export const WIDEST = 2160;
/** So that phones of all widths share their pictures. */
const STEP = 40;

/** The width that a picture is asked for in. */
export function widthOf(query: URLSearchParams, usual: number): number {
  const asked = Number(query.get('w') ?? usual);
  if (!Number.isFinite(asked) || asked <= 0) return usual;
  return Math.min(WIDEST, Math.max(STEP, Math.ceil(asked / STEP) * STEP));
}
