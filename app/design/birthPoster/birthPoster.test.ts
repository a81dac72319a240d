/*
 * Checks how a baby's data is read from a poster's texts and written back, and how its drawing is
 * scaled or replaced. Each poster is built in memory, read into BabyData, or handed to functions
 * that return a changed page. The country, the units and the clock decide how a text is read and
 * written, so each test begins in GB. Many expectations are whole texts, because what must stay as
 * it was matters as much as what changes.
 */
import { setLocaleCountry } from '../../localisation/locale';
import { UnitType } from '../../localisation/UnitType';
import type { TextKey } from '../../translations/en-XX';
import { TABLES, type TranslationTable } from '../../translations/tables';
import type { PageRecord } from '../structure/record/DesignStructure';
import type { BabyData } from './BabyData';
import { drawBabiesOnPage, scaleBabiesOnPage, writeBabiesOnPage } from './babiesOnPage';
import { buildBabyData } from './buildBabyData';
import { isInOunces, unitOfText } from './readBabyTexts';

const { Metric, Imperial } = UnitType;

/**
 * Builds just the parts of a page that are used here: for each unit one drawing, whose image and
 * frame share a name and whose placement points to the image by index, and a single text frame.
 * Fields weight_1 and length_1 give the template '{{ weight_1 }} | {{ length_1 }}'. The sums in
 * the tests below start from this box of 200 by 500 at 10, 20.
 */
function makePoster(fields: Record<string, string>, units: string[]): PageRecord {
  const names = units.map((_, index) => `birthPosterBaby_${index + 1}`);
  const box = { left: 10, top: 20, width: 200, height: 500 };
  const birthPosterTextFields = Object.entries(fields).map(([key, value]) => ({ key, value }));
  return {
    images: names.map((name, index) => ({
      name,
      uri: 'old',
      birthPosterData: { unit: units[index], orientation: 2 },
    })),
    frameImageMap: names.map((_, imageIdx) => ({ imageIdx, position: { ...box } })),
    layout: { frames: names.map((name) => ({ ...box, name })) },
    frameTextMap: [
      {
        birthPosterTextFormat: Object.keys(fields)
          .map((key) => `{{ ${key} }}`)
          .join(' | '),
        birthPosterTextFields,
        content: '',
      },
    ],
  } as never;
}

const read = (fields: Record<string, string>, ...units: string[]) =>
  buildBabyData(units.length, { pages: [makePoster(fields, units)] });

beforeEach(() => setLocaleCountry('GB'));

// The third column is the unit of the drawing. It helps where the text names none, as with a bare
// 7, but GRAMM on a poster in inches is still metric. Numbers keep the form in which they were
// typed, such as 50,5, except that kilograms become grams: 3,25 kg gives 3250.
test.each<[string, Record<string, string>, string, Partial<BabyData>]>([
  [
    'pounds, ounces and inches',
    { weight_1: '7 POUNDS 5 OUNCES', length_1: '20 INCHES' },
    'i',
    { unitType: Imperial, weightInPounds: '7', weightInOunces: '5', heightInInches: '20' },
  ],
  ['one number of pounds', { weight_1: '7' }, 'i', { weightInPounds: '7' }],
  ['ounces alone', { weight_1: '9 OUNCES' }, 'i', { weightInOunces: '9' }],
  [
    'grams and half centimetres',
    { weight_1: '950 GRAMS', length_1: '50,5 cm' },
    'm',
    { unitType: Metric, weightInGrams: '950', heightInCMs: '50,5' },
  ],
  [
    'grams on a poster that is drawn in inches',
    { weight_1: '3.250 GRAMM', length_1: '51,5 ZENTIMETER' },
    'i',
    { unitType: Metric, weightInGrams: '3.250', heightInCMs: '51,5' },
  ],
  [
    'pounds beside centimetres',
    { weight_1: '7 POUNDS', length_1: '50 CENTIMETERS' },
    'm',
    { unitType: Imperial, weightInPounds: '7', heightInCMs: '50' },
  ],
  ['kilograms', { weight_1: '3,25 kg' }, 'm', { weightInGrams: '3250' }],
  ['a thousand with a gap', { weight_1: '3 250 GRAMS' }, 'm', { weightInGrams: '3 250' }],
  ['no number', { weight_1: 'heavy GRAMS' }, 'm', { weightInGrams: undefined }],
  ['a day', { date_1: '14/02/2026' }, 'm', { dateOfBirth: new Date(2026, 1, 14) }],
])('reads %s', (_name, fields, unit, expected) => {
  expect(read(fields, unit)[0]).toMatchObject(expected);
});

test('tells the units of a text in every language', async () => {
  for (const { load } of Object.values(TABLES)) {
    const table: TranslationTable = (await load?.()) ?? {};
    // A 7 takes the place of the number, as on a finished poster; a key that a language lacks is
    // skipped.
    const units = (keys: TextKey[]) =>
      keys.flatMap((key) => (table[key] ? [unitOfText(table[key].replace(/\{\w+\}/, '7'))] : []));
    for (const unit of units(['weight_in_grams', 'height_in_cms'])) expect(unit).toBe(Metric);
    for (const unit of units(['weight_in_pounds', 'weight_in_ounces', 'height_in_inches'])) {
      expect(unit).toBe(Imperial);
    }
    if (!table.weight_in_ounces) continue;
    expect([table.weight_in_ounces, table.weight_in_pounds!].map(isInOunces)).toEqual([
      true,
      false,
    ]);
  }
});

test('reads an hour in both ways of writing it', () => {
  const hours = ['15:05', '3:05 PM', '12:10 AM'].map((time) => {
    const { timeOfBirth } = read({ time_1: time }, 'm')[0]!;
    return [timeOfBirth?.getHours(), timeOfBirth?.getMinutes()];
  });
  expect(hours).toEqual([
    [15, 5],
    [15, 5],
    [0, 10],
  ]);
});

test('a time of birth does not depend on today, which lacks an hour when the clocks go forward', () => {
  const readOn = (today: string) => {
    jest.useFakeTimers({ now: new Date(today) });
    return read({ time_1: '02:30' }, 'm');
  };
  // In central Europe the clocks jump from 02:00 to 03:00 on 28 March 2027, so 02:30 is missing
  // that day. Whole dates are compared, so the day beneath the hour has to be a fixed one, too.
  expect(readOn('2027-03-28T12:00')).toEqual(readOn('2027-01-01T12:00'));
  jest.useRealTimers();
});

const write = (fields: Record<string, string>, babies: BabyData[], is24h = true) =>
  writeBabiesOnPage(makePoster(fields, ['m']), babies, is24h).frameTextMap[0]?.content;

test('what is not known, or can not be read in this country, leaves its text alone', () => {
  setLocaleCountry('US');
  const fields = {
    name_1: 'Mila',
    date_1: '14/02/2026',
    weight_1: '3000 GRAMS',
    length_3: '50 cm',
  };
  // In the US 14 can't be a month, so this date is invalid and the poster keeps its text. The
  // missing name and weight, and a third baby who isn't there, leave their texts in the same way.
  const [baby] = read({ date_1: fields.date_1 }, 'm');
  expect(write(fields, [{ ...baby, name: undefined }])).toBe(
    'Mila | 14/02/2026 | 3000 GRAMS | 50 cm',
  );
});

test('texts are in the units and the clock of the customer, as they were typed', () => {
  const born = new Date(2026, 1, 14, 15, 5);
  // In a replacement string $& would stand for the matched text. The template is filled through a
  // function, so the name stays as typed.
  const baby = { name: '$& Ida', dateOfBirth: born, timeOfBirth: born };
  const imperial = { unitType: Imperial, weightInPounds: '7', weightInOunces: '5' };
  const fields = { name_1: '', date_1: '', time_1: '', weight_1: '' };
  expect(write(fields, [{ ...baby, weightInGrams: '3000.5' }])).toBe(
    '$& Ida | 14/02/2026 | 15:05 | 3000.5 GRAMS',
  );
  expect(write(fields, [{ ...baby, ...imperial }], false)).toBe(
    '$& Ida | 14/02/2026 | 3:05 PM | 7 POUNDS 5 OUNCES',
  );
});

test('what has no measure in the chosen units is told in the others, on another template, too', () => {
  const fields = { weight_1: '3240 GRAMS', length_1: '50 CENTIMETERS' };
  const light = { unitType: Imperial, weightInPounds: '7', heightInCMs: '53' };
  expect(write(fields, [light])).toBe('7 POUNDS | 53 CENTIMETERS');
  expect(write(fields, [{ weightInGrams: '3100', heightInInches: '21' }])).toBe(
    '3100 GRAMS | 21 INCHES',
  );
  // No inches were given, so the 53 cm count despite the imperial units: 530 mm, drawn as 530
  // pixels.
  const drawn = scaleBabiesOnPage(makePoster(fields, ['m']), [light]);
  expect(drawn.layout!.frames[0]!.height).toBeCloseTo(530);
});

test('what is taken back leaves no gap, and what was not changed stays as it was written', () => {
  const fields = { name_1: 'Mila', date_1: '3.4.2026', weight_1: '3.250 g', length_1: '50 cm' };
  const [onPage] = read(fields, 'm');
  // The date would be written with slashes in GB, but it means the same as what was read from the
  // page, so its text stays.
  expect(write(fields, [{ ...onPage, name: 'Ada' }])).toBe('Ada | 3.4.2026 | 3.250 g | 50 cm');
  // The empty name and length would leave a separator at each end; both go with them.
  expect(write(fields, [{ ...onPage, name: '', heightInCMs: '' }])).toBe('3.4.2026 | 3.250 g');
  // Other units were chosen, but nothing was typed in them.
  expect(write(fields, [{ ...onPage, unitType: Imperial }])).toBe(
    'Mila | 3.4.2026 | 3.250 g | 50 cm',
  );
});

// Half as long: 250 / 500 gives a ratio of 0.5, so the width is 100, left is 10 + (200 - 100) / 2
// = 60 and top is 20 + (500 - 250) / 2 = 145. A length of 0, or one that can't be read, changes
// nothing.
test.each<[string, BabyData, [width: number, height: number, left: number, top: number]]>([
  ['half as long', { heightInCMs: '25' }, [100, 250, 60, 145]],
  ['in inches', { unitType: Imperial, heightInInches: 10 }, [101.6, 254, 59.2, 143]],
  ['with a comma', { heightInCMs: '37,5' }, [150, 375, 35, 82.5]],
  ['of no length', { heightInCMs: '' }, [200, 500, 10, 20]],
  ['of length 0', { heightInCMs: '0' }, [200, 500, 10, 20]],
  ['of a length that is none', { heightInCMs: 'tall' }, [200, 500, 10, 20]],
])('a baby %s is drawn about the same middle', (_name, baby, expected) => {
  const page = scaleBabiesOnPage(makePoster({}, ['m']), [baby]);
  const { width, height, left, top } = page.layout!.frames[0]!;
  expect([width, height, left, top].map((value) => Math.round(value * 10) / 10)).toEqual(expected);
  // The frame moves on the page, but the drawing keeps its place within the frame and changes only
  // in size.
  const { position } = page.frameImageMap[0]!;
  expect(position).toMatchObject({ left: 10, top: 20, height });
});

test('another illustration looks to the side of each baby, and stays where it has none', () => {
  const picture = (v: string) => ({ v, cpi: 7, spw: 100, sph: 500 });
  const bear = { key: 'bear', imageVerLeft: picture('left'), imageVerRight: picture('right') };
  const twins = makePoster({}, ['m', 'm']);
  const drawn = drawBabiesOnPage(twins, bear, ['left', 'right']);
  expect(drawn.images.map(({ uri, birthPosterData }) => [uri, birthPosterData])).toMatchObject([
    ['left', { sketchKey: 'bear', imageFacingRight: false }],
    ['right', { sketchKey: 'bear', imageFacingRight: true }],
  ]);
  // A picture of 100 by 500, drawn at the old height of 500, is 100 wide, so left becomes 10 +
  // (200 - 100) / 2 = 60.
  expect(drawn.layout!.frames[1]).toMatchObject({ left: 60, width: 100, height: 500 });
  const half = { key: 'half', imageVerLeft: picture('left') };
  // No picture looks to the right here, so the second baby keeps the very same image record.
  expect(drawBabiesOnPage(twins, half, ['left', 'right']).images[1]).toBe(twins.images[1]);
});
