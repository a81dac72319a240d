/** "NEW ZEALAND" as a name is written: "New Zealand", and "Royaume-Uni" keeps both its capitals. */
export const toTitleCase = (text?: string | null) =>
  (text ?? '')
    .toLowerCase()
    .replace(/\s/g, ' ')
    .replace(/(^|[ -])[^ -]/g, (start) => start.toUpperCase());
