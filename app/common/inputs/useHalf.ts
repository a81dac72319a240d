import { useLetterScale } from '../useLetterScale';

const NEEDED = 110;

/** Of a field in a row that wraps: two share a line while their letters leave them the room. */
export const useHalf = () => ({
  flexGrow: 1,
  flexShrink: 1,
  flexBasis: NEEDED * useLetterScale(),
});
