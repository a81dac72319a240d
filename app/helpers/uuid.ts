/**
 * A new id for a record of ours. `crypto.randomUUID` is missing on phones and on pages that were
 * not loaded over https, and nothing here depends on the id being hard to guess.
 */
export const uuid = () =>
  'xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx'.replace(/x/g, () =>
    Math.floor(Math.random() * 16).toString(16),
  );
