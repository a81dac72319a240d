/*
 * Checks the translation tables against the English one and against the code that uses them. Each
 * table is loaded and its own rows go one by one through `faults`, with the rules that `rulesOf`
 * finds for it. Then the language is set and menus and alerts are compared through `tr`, as the
 * customer would read them. Tables must be loaded before the language is set and `tr` is asked.
 * Further tests look at needless rows in variants, at Brazilian wording, at the locales of the
 * countries and at the keys named in the source.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { COUNTRY_TABLE } from '../localisation/countryTable';
import { setLocaleLanguage } from '../localisation/locale';
import {
  loadTranslationTables,
  resolveTranslationTable,
} from '../localisation/resolveTranslationTable';
import { tr } from '../localisation/tr';
import { enUS } from './en-US';
import { enXX, type TextKey } from './en-XX';
import type { LanguageRules } from './rules/LanguageRules';
import { TABLES, type TranslationTable } from './tables';

/**
 * The order matters as well: every table has to list its rows in this one.
 */
const KEYS = Object.keys(enXX) as TextKey[];

/** Texts whose screens turn "<bold>" and "<color>" into styles; elsewhere the tags would show. */
const STYLED: TextKey[] = [
  'arrive_before_christmas',
  'not_likely_arrive_before_christmas',
  'cash_back_terms_check_1',
  'cash_back_terms_check_2',
  'cash_back_terms_check_3',
  'bm_plus_modal_cancel_notice',
  'bm_plus_add',
  'bm_plus_credit_back_notice',
  'bm_plus_credit_applied_notice',
];

/**
 * Whole texts that may equal the English ones in every language. A row without letters outside its
 * placeholders needs no entry, because the check skips it.
 */
const SAME_EVERYWHERE = [
  'Instagram',
  'Facebook',
  'Google Photos',
  'Visa',
  'Master Card',
  'American Express',
  'Diners Club',
  'PayPal',
  'SEPA Direct Debit',
  'OK',
  'CVC/CVV',
  'CPF',
  'Codice fiscale',
  '© Veltra AS',
  ' /m²',
];

/**
 * For `en-XX` and the variants that lead back to it. Nothing has to be listed as equal to English,
 * since that check runs only on translated tables.
 */
const ENGLISH: LanguageRules = { never: [], marks: `"'’`, sameAsEnglish: [] };

/** The options of one menu, told apart by their words. */
const MENUS: TextKey[][] = [
  ['common.edit', 'common.duplicate', 'basket.remove_from_cart', 'common.cancel'],
  ['common.view', 'common.edit', 'common.remove', 'common.cancel'],
  [
    'learn_more',
    'policy.terms_conditions.title',
    'basket.remove_from_cart',
    'card_preview.add_to_cart',
    'common.cancel',
  ],
  [
    'order_details.edit_delivery_address',
    'order_details.track',
    'order_details.reorder',
    'order_details.download_receipt',
    'order_details.cancel_order',
    'common.cancel',
  ],
  ['book_summary.order_book', 'common.edit', 'common.delete', 'track_order', 'common.cancel'],
  ['select_card.remove_card', 'select_card.make_default', 'common.cancel'],
  [
    'my_account.address_book.remove_address',
    'my_account.address_book.edit_address',
    'common.cancel',
  ],
];

/** The buttons of one alert: the phone knows the pressed one by the beginning of its text. */
const ALERTS: [TextKey, TextKey][] = [
  ...(
    [
      'common.ok',
      'common.yes',
      'common.remove',
      'common.disconnect',
      'common.try_again',
      'update.button',
      'login.log_in',
      'common_delete_account',
      'cash_back_opt_in_alert_confirm',
      'choose_delivery.get_free_modal_optin',
      'photo_permission.change_settings',
      'book_summary.add_photos',
    ] as const
  ).map((key): [TextKey, TextKey] => ['common.cancel', key]),
  ['common.no', 'common.yes'],
  [
    'calendar_editor.original_background.prompt_apply',
    'calendar_editor.original_background.prompt_cancel',
  ],
  ['photos_order.button.selection_order', 'photos_order.button.chronological_order'],
  ['select_photos_back.alert.go_back', 'select_photos_back.alert.keep_selecting_photos'],
  ['app_experience_feedback.positive.button_no', 'app_experience_feedback.positive.button_yes'],
  ['editor_warning_alert_keep_editing', 'editor_warning_alert_add'],
  ['save_exit_alert_exit', 'save_exit_alert_keep_editing'],
  [
    'view_design_family.edit_draft_confirmation.start_new_one',
    'view_design_family.edit_draft_confirmation.contunue_with_draft',
  ],
  ['view_photobook.save_to_draft', 'change_photos.included.add_more_photos'],
];

/**
 * A link or highlight from its opening to its own closing tag, which is written `{end_link}` or
 * `{link_end}`. Between them there must be something, without a line break or another placeholder,
 * except `{code}`. The `g` flag does no harm in `replace` and `search`, but with `test` the
 * pattern would remember its last position.
 */
const PAIR = /\{(link|h|u|highlight)\}(?:[^{}\n]|\{code\})+\{(?:end_\1|\1_end)\}/g;
const STYLED_SPAN = /<(bold|color)>[^<>\n]+<\/\1>/g;

/**
 * Sorted, because a translation may put its placeholders in another order. `match` gives null for
 * a text without any, hence the empty list.
 */
const tokens = (text: string): string[] => (text.match(/\{[^}]*\}|<[^>]*>/g) ?? []).sort();
/**
 * A text split at two line breaks has three pieces, so the count is one less than the pieces.
 */
const count = (text: string, part: string) => text.split(part).length - 1;
/**
 * Blanks count at the two ends, a no-break space anywhere.
 */
const hasBlank = (text: string) => /^\s|\s$|\u00a0/.test(text);

/**
 * A variant has no rules of its own: the search goes from model to model until a table without
 * one. That table needs a file of its name in `rules`, or `require` throws and its test fails.
 */
function rulesOf(name: string): LanguageRules {
  const source = TABLES[name]!;
  if ('model' in source) return rulesOf(source.model);
  return name === 'en-XX' ? ENGLISH : require(`./rules/${name}`).rules;
}

/** What is wrong with one text. */
function faults(key: TextKey, text: string, rules: LanguageRules, translated: boolean): string[] {
  const english: string = enXX[key];
  // A list that a language leaves out allows nothing.
  const allowed = (list?: TextKey[]) => list?.includes(key) ?? false;
  // `\b` knows only ASCII letters and would misjudge the end of "tě", so the neighbours are tested
  // with `\p{L}`. With no forbidden words the pattern would match nearly everywhere; `$.` asks for
  // a character after the end and so never matches.
  const words = new RegExp(`(?<!\\p{L})(${rules.never.join('|') || '$.'})(?!\\p{L})`, 'u');

  // The type promises a string, but a table could hold something else at run time, and the string
  // methods below would throw on it.
  if (typeof text !== 'string') return ['is no text'];
  if (text === '') {
    // This row may be empty in any language, without an entry in its rules.
    const stickers = key === 'address_label_editor.num_of_selected_stickers';
    return english === '' || stickers || allowed(rules.empty) ? [] : ['is empty'];
  }
  // Both outcomes end here: with no English text there is nothing to compare the tokens or line
  // breaks with.
  if (english === '') return allowed(rules.filled) ? [] : ['has a text, the English row has none'];

  const expected = tokens(english);
  // A translation may greet the customer by name in this row, though it need not. The name is
  // added at the end, which is why the check below sorts the list again.
  if (key === 'bm_plus_credit_back_notice' && text.includes('{name}')) expected.push('{name}');
  // Complete links and spans are taken out, so a tag that is still there has no partner or is
  // nested in a way that the patterns refuse. Plain placeholders such as `{count}` also remain,
  // but the check on tags does not look for them.
  const unpaired = text.replace(PAIR, '').replace(STYLED_SPAN, '');
  // Each pair is a condition that is true when the text is wrong, and the words to report. All are
  // evaluated, so one text can have several faults.
  const checks: [boolean, string][] = [
    [tokens(text).join() !== expected.sort().join(), `needs the tokens ${expected.join(' ')}`],
    [/\{\d+\}/.test(text), 'has a numbered placeholder'],
    [
      /\{(end_)?(link|h|u|highlight)(_end)?\}|<[^>]*>/.test(unpaired),
      'has a tag without its partner, or a span over a line break or another tag',
    ],
    [text.search(PAIR) >= 0 && text.includes('\n'), 'breaks the line beside a link'],
    [text.includes('<bold>') && text.includes('<color>'), 'mixes bold and colour'],
    [text.includes('<') && !STYLED.includes(key), 'has tags that its screen would show'],
    [
      count(text, '\n') !== count(english, '\n') && !allowed(rules.lineBreaks),
      'breaks its lines otherwise than the English text',
    ],
    [
      hasBlank(text) && !hasBlank(english) && !allowed(rules.blanks),
      'begins or ends with a blank, or has a no-break space',
    ],
    [/[\u200b\u202f]/.test(text), 'has a narrow or zero-width blank'],
    [key === 'price_per_area' && !/^ \S/.test(text), 'must begin with one blank'],
    [/&(#\d+|\w+);/.test(text), 'has an HTML entity'],
    [english.includes('Brightmoor') && !text.includes('Brightmoor'), 'lost Brightmoor'],
    [words.test(text.replace(/\{\w+\}/g, '')), `uses one of: ${rules.never.join(', ')}`],
    [
      [...text].some((sign) => `"'’‘“”„‚«»‹›`.includes(sign) && !rules.marks.includes(sign)),
      `uses other marks than ${rules.marks}`,
    ],
    [
      translated &&
        text === english &&
        /\p{L}/u.test(text.replace(/\{\w+\}/g, '')) &&
        ![...SAME_EVERYWHERE, ...rules.sameAsEnglish].includes(text),
      'reads as in English',
    ],
  ];
  return checks.filter(([wrong]) => wrong).map(([, what]) => what);
}

test.each(Object.keys(TABLES))('the texts of %s keep the rules', async (name) => {
  const source = TABLES[name]!;
  // A source without `load` has no rows of its own, which is right only for a variant.
  const own: TranslationTable = (await source.load?.()) ?? {};
  const rules = rulesOf(name);
  const isVariant = 'model' in source;
  // Faults are gathered and compared once at the end, so that one run shows all of them.
  const problems: string[] = [];

  const keys = Object.keys(own) as TextKey[];
  // This catches two things: a key that English does not have, which the filter leaves out, and a
  // row in the wrong place.
  expect(keys).toEqual(KEYS.filter((key) => Object.hasOwn(own, key)));
  // With the line above, a table without a model must have exactly the English keys. A variant may
  // have fewer.
  if (!isVariant) expect(keys).toEqual(expect.arrayContaining(KEYS));

  // A variant may well agree with English, and `en-XX` is English itself, so neither is searched
  // for forgotten translations.
  const translated = !isVariant && name !== 'en-XX';
  for (const key of keys) {
    for (const what of faults(key, own[key]!, rules, translated)) {
      problems.push(`${key} ${what}: "${own[key]}"`);
    }
  }

  // `tr` is given only a key, so the table must be loaded and the language set before it is asked.
  // For a variant this also covers the texts it does not have itself.
  expect(await loadTranslationTables(name)).toBe(true);
  setLocaleLanguage(name);
  for (const menu of MENUS) {
    const options = menu.map((key) => tr(key));
    // Equal labels fall together in the set: four options with two alike leave three, and the menu
    // is reported.
    if (new Set(options).size < menu.length) problems.push(`one menu: ${options.join(' / ')}`);
  }
  for (const [one, other] of ALERTS) {
    const [a, b] = [tr(one), tr(other)];
    // Both directions are needed, as either label may be the shorter: "No" and "Not now" would
    // clash. Equal labels are caught too.
    if (a.startsWith(b) || b.startsWith(a)) problems.push(`buttons of one alert: ${a} / ${b}`);
  }
  expect(problems).toEqual([]);
});

test('a variant holds only what differs from its model', async () => {
  const needless: string[] = [];
  for (const [name, source] of Object.entries(TABLES)) {
    if (!('model' in source)) continue;
    // Only the variant is named here, yet the next line reads its model: loading a variant has to
    // bring in the model as well.
    await loadTranslationTables(name);
    const model = resolveTranslationTable(source.model)!;
    for (const [key, text] of Object.entries((await source.load?.()) ?? {})) {
      // Such a row can be removed without changing what is read, and if it stayed, a later change
      // to the model would not reach this language.
      if (model[key as TextKey] === text) needless.push(`${name} ${key}`);
    }
  }
  expect(needless).toEqual([]);
  // A fixed number, to be changed together with the rows of `en-US.ts`.
  expect(Object.keys(enUS)).toHaveLength(12);
});

test('Brazilians read no words that mean something else in Brazil, or nothing', async () => {
  await loadTranslationTables('pt-BR');
  setLocaleLanguage('pt-BR');
  // Mostly stems, in any case: "poup" finds "poupe" and "poupança". "IVA" needs its word
  // boundaries, since "ativar" contains the same letters. "guardar" is the full infinitive, so
  // "Guarde" passes.
  const foreign =
    /encomend|morada|poup|telemóvel|autocolante|planeador|utilizador|ficheiro|ecrã|noutro|\bIVA\b|guardar/i;
  // All keys are asked for, not only the rows of `pt-BR.ts`, so that words from its model are
  // found too.
  expect(KEYS.map((key) => tr(key)).filter((text) => foreign.test(text))).toEqual([]);
});

test('every locale of a country has its texts', async () => {
  const without: string[] = [];
  for (const locale of Object.values(COUNTRY_TABLE).flatMap(({ locales }) => locales)) {
    // The answer is not used: what counts is whether a table can be found for the locale
    // afterwards.
    await loadTranslationTables(locale);
    if (!resolveTranslationTable(locale)) without.push(locale);
  }
  expect(without).toEqual([]);
});

/** Its row for one says what is chosen, not how many there are. */
const NOT_COUNTED = 'select_photos.title';

test('every text that the code asks for by name exists, and numbers choose between one and many', () => {
  const app = join(__dirname, '..');
  // Finds only keys written in single quotes directly after `tr(`, also across a line break. A key
  // from a variable, a template or double quotes goes unseen, and `trCount(` does not match.
  const asked = readdirSync(app, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !file.includes('.test.'))
    .flatMap((file) => [...readFileSync(join(app, file), 'utf8').matchAll(/\btr\(\s*'([^']+)'/g)])
    .map(([, key]) => key!);
  // A key known to be in use: if the folder or the pattern were wrong, nothing would be found and
  // the checks below would pass on an empty list.
  expect(asked).toContain('common.cancel');
  expect(asked.filter((key) => !Object.hasOwn(enXX, key))).toEqual([]);
  // A key with a `.single` twin has a wording for one and another for many, and plain `tr` gets no
  // number to choose by. An example is `select_photos_back.alert.description`.
  const uncounted = asked.filter((key) => Object.hasOwn(enXX, `${key}.single`));
  // These want `trCount`.
  expect(uncounted.filter((key) => key !== NOT_COUNTED)).toEqual([]);
});
