/** Writes the characters that HTML spells out: "&amp;" becomes "&". */
export { decodeHTML } from 'entities/decode';
