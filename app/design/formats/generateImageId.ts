let last = Math.floor(Math.random() * 1000);

/**
 * The time in milliseconds and four digits from 1000 to 1999. The digits are counted on rather than
 * drawn: elements of a page are kept by their ids, and one of two with the same id would be lost.
 */
export function generateImageId() {
  last = (last + 1) % 1000;
  return `${Date.now()}${1000 + last}`;
}
