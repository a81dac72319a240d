/*
 * Works out the holidays of one country in one year, as events with an id, a title in the language
 * of the locale, a date and a checked flag. Each rule gives its day as a fixed date, a distance
 * from Easter Sunday or a function of the year. holidaysOf resolves the rules to a month and day,
 * puts the year in front, drops those without a date or meant for other countries, and sorts the
 * rest. Days are counted in UTC, so the time zone of the server plays no part.
 */
import { rowOf } from '../catalogue/words.ts';
import type { Place } from '../countries.ts';

/**
 * A rule, resolved anew for each year; its function may return undefined for a year without the
 * holiday. The two country fields hold upper-case codes with spaces between them: countries
 * decides whether the holiday is listed at all, usualIn only whether it is checked. A record of
 * names is keyed by the first two letters of the locale and may leave languages out.
 */
interface Holiday {
  /** "MM-DD", days after Easter Sunday, or a day of its own each year. */
  on: string | number | ((year: number) => string | undefined);
  /** In all languages, or in those of its countries. */
  names: string | Record<string, string>;
  /** Everywhere without a list. */
  countries?: string;
  /** Where most people keep it. Elsewhere nobody has it on the calendar unasked. */
  usualIn?: string;
}

/**
 * Country lists are searched as plain text, so the spaces matter: written together, AT and AU
 * would also match a code TA.
 */
const EASTER_MONDAY = 'AT AU BE CH CZ DE DK FR GB IE IT NL NO NZ PL SE XX';
const ASCENSION = 'AT BE CH DE DK FR NL NO SE';

/**
 * The numbers are those of getUTCDay, where Sunday is 0. Wednesday gets no name here, so the
 * tables below write a bare 3 for it.
 */
const [SUNDAY, MONDAY, TUESDAY, THURSDAY, FRIDAY, SATURDAY] = [0, 1, 2, 4, 5, 6];

/**
 * The Z pins the day to midnight in UTC. Without it the text would be read as local time, and east
 * of Greenwich getUTCDay would answer with the day before.
 */
const dayOf = (year: number, on: string) => new Date(`${year}-${on}T00:00:00Z`);
/**
 * The result is cut to "MM-DD" and loses its year; dateOf puts the year that was asked for in
 * front again. A rule must therefore stay inside its year: one day before 01-01 would come out as
 * 12-31 of the same year.
 */
const daysLater = (day: Date, days: number) =>
  new Date(day.getTime() + days * 86_400_000).toISOString().slice(5, 10);

/** The first such weekday from a day on. */
const first =
  (weekday: number, from: string) =>
  (year: number): string => {
    // Seven days hold each weekday once, so the start date settles which one of the month is
    // meant: from 11-22 it is the fourth Thursday, from 05-25 the last Monday of May.
    const day = dayOf(year, from);
    // The remainder runs from 0 to 6, so the start day itself counts. Adding 7 keeps it from going
    // negative: for a Sunday counted from a Saturday, (0 - 6 + 7) % 7 is 1. For the Thursday from
    // 22 November 2026, a Sunday, it is 4, which gives 11-26.
    return daysLater(day, (weekday - day.getUTCDay() + 7) % 7);
  };

/** When it falls on one of these weekdays, it is kept so many days later. */
const moved =
  (on: string, days: Record<number, number>, isElseKept = true) =>
  (year: number): string | undefined => {
    const day = dayOf(year, on);
    const by = days[day.getUTCDay()];
    // A weekday outside the table either keeps the date or gives no day at all; the latter lets a
    // substitute holiday exist only in the years that need it. With -4 for Tuesday and 2 for
    // Wednesday, 10-31 becomes 10-27 in 2028, a Tuesday, and stays 10-31 in 2026, a Saturday.
    return by !== undefined ? daysLater(day, by) : isElseKept ? on : undefined;
  };

/** The free Monday for a holiday that falls on a weekend. */
const instead = (on: string) => moved(on, { [SATURDAY]: 2, [SUNDAY]: 1 }, false);
/** The free weekday beside it. */
const observed = (on: string) => moved(on, { [SATURDAY]: -1, [SUNDAY]: 1 }, false);
/** To the nearest Monday. */
const nearMonday = (on: string) => moved(on, { [TUESDAY]: -1, 3: -2, [THURSDAY]: -3, [FRIDAY]: 3 });

/** The moon, or a ministry, names these days. */
const named = (days: Record<number, string>) => (year: number) => days[year];

// A calendar names its holidays by their places in this list: new ones go to its end.
const HOLIDAYS: Holiday[] = [
  {
    on: '01-01',
    names:
      'New Year’s Day|Nieuwjaar|Jour de l’an|Neujahr|Año Nuevo|Capodanno|Ano Novo|Nytårsdag|Nyårsdagen|Nyttårsdag|Nowy Rok|Nový rok',
  },
  {
    on: '02-14',
    names:
      'Valentine’s Day|Valentijnsdag|Saint-Valentin|Valentinstag|San Valentín|San Valentino|Dia de São Valentim|Valentinsdag|Alla hjärtans dag|Valentinsdagen|Walentynki|Svatý Valentýn',
  },
  {
    on: 0,
    names:
      'Easter Sunday|Pasen|Pâques|Ostersonntag|Domingo de Pascua|Pasqua|Páscoa|Påskedag|Påskdagen|Første påskedag|Wielkanoc|Velikonoční neděle',
  },
  {
    on: 1,
    countries: EASTER_MONDAY,
    names:
      'Easter Monday|Paasmaandag|Lundi de Pâques|Ostermontag|Lunes de Pascua|Lunedì dell’Angelo|Segunda-feira de Páscoa|Anden påskedag|Annandag påsk|Andre påskedag|Poniedziałek Wielkanocny|Velikonoční pondělí',
  },
  {
    on: '05-01',
    countries: 'AT BE BR CH CL CZ DE ES FR IN IT NO PL PT SE SG',
    names:
      'Labour Day|Dag van de Arbeid|Fête du Travail|Tag der Arbeit|Día del Trabajo|Festa del Lavoro|Dia do Trabalhador|Arbejdernes kampdag|Första maj|Første mai|Święto Pracy|Svátek práce',
  },
  {
    on: 39,
    countries: ASCENSION,
    names:
      'Ascension Day|Hemelvaart|Ascension|Christi Himmelfahrt|Ascensión|Ascensione|Ascensão|Kristi himmelfartsdag|Kristi himmelsfärdsdag|Kristi himmelfartsdag|Wniebowstąpienie|Nanebevstoupení Páně',
  },
  {
    on: 50,
    countries: 'AT BE CH DE DK FR NL NO',
    names:
      'Whit Monday|Pinkstermaandag|Lundi de Pentecôte|Pfingstmontag|Lunes de Pentecostés|Lunedì di Pentecoste|Segunda de Pentecostes|Anden pinsedag|Annandag pingst|Andre pinsedag|Zesłanie Ducha Świętego|Svatodušní pondělí',
  },
  {
    on: '08-15',
    countries: 'AT BE CL ES FR IT PL PT',
    names:
      'Assumption Day|Maria-Hemelvaart|Assomption|Mariä Himmelfahrt|Asunción|Ferragosto|Assunção|Marias himmelfart|Marie himmelsfärd|Marias himmelfart|Wniebowzięcie NMP|Nanebevzetí P. Marie',
  },
  {
    on: '10-31',
    usualIn: 'AU CA GB IE NZ SG US XX',
    names:
      'Halloween|Halloween|Halloween|Halloween|Halloween|Halloween|Halloween|Halloween|Halloween|Halloween|Halloween|Halloween',
  },
  {
    on: '11-01',
    countries: 'AT BE CL ES FR IT PL PT',
    names:
      'All Saints’ Day|Allerheiligen|Toussaint|Allerheiligen|Todos los Santos|Ognissanti|Todos os Santos|Allehelgensdag|Alla helgons dag|Allehelgensdag|Wszystkich Świętych|Všech svatých',
  },
  {
    on: '12-24',
    names:
      'Christmas Eve|Kerstavond|Veille de Noël|Heiligabend|Nochebuena|Vigilia di Natale|Véspera de Natal|Juleaftensdag|Julafton|Julaften|Wigilia|Štědrý den',
  },
  {
    on: '12-25',
    names:
      'Christmas Day|Kerstmis|Noël|Erster Weihnachtstag|Navidad|Natale|Natal|Juledag|Juldagen|Første juledag|Boże Narodzenie|Boží hod vánoční',
  },
  {
    on: '12-26',
    countries: 'AT AU BE CA CH CZ DE DK GB IT NL NO NZ PL SE XX',
    names:
      'Boxing Day|Tweede Kerstdag|Lendemain de Noël|Zweiter Weihnachtstag|San Esteban|Santo Stefano|Dia de Santo Estêvão|Anden juledag|Annandag jul|Andre juledag|Drugi dzień świąt|Svatý Štěpán',
  },
  {
    on: '12-31',
    names:
      'New Year’s Eve|Oudejaarsavond|Saint-Sylvestre|Silvester|Nochevieja|San Silvestro|Véspera de Ano Novo|Nytårsaften|Nyårsafton|Nyttårsaften|Sylwester|Silvestr',
  },
  {
    on: -2,
    countries: 'AU BR CA CH CL CZ DE DK ES GB IN NO NZ PT SE SG XX',
    names:
      'Good Friday|Goede Vrijdag|Vendredi saint|Karfreitag|Viernes Santo|Venerdì santo|Sexta-feira Santa|Langfredag|Långfredagen|Langfredag|Wielki Piątek|Velký pátek',
  },
  { on: -3, countries: 'DK NO', names: { dk: 'Skærtorsdag', no: 'Skjærtorsdag' } },
  { on: -1, countries: 'AU CL', names: { en: 'Easter Saturday', es: 'Sábado Santo' } },
  {
    on: 49,
    countries: 'CH DK NL NO PL SE',
    names: {
      de: 'Pfingstsonntag',
      fr: 'Pentecôte',
      dk: 'Pinsedag',
      nl: 'Pinksteren',
      no: 'Første pinsedag',
      pl: 'Zesłanie Ducha Świętego',
      sv: 'Pingstdagen',
    },
  },
  {
    on: 60,
    countries: 'AT PL PT',
    names: { de: 'Fronleichnam', pl: 'Boże Ciało', pt: 'Corpo de Deus' },
  },
  {
    on: '01-06',
    countries: 'AT ES IT PL SE',
    names: {
      de: 'Heilige Drei Könige',
      es: 'Día de Reyes',
      it: 'Epifania',
      pl: 'Trzech Króli',
      sv: 'Trettondedag jul',
    },
  },
  {
    on: '04-25',
    countries: 'AU IT NZ PT',
    names: { en: 'Anzac Day', it: 'Festa della Liberazione', pt: 'Dia da Liberdade' },
  },
  { on: '05-08', countries: 'CZ FR', names: { cs: 'Den vítězství', fr: 'Victoire 1945' } },
  {
    on: '11-11',
    countries: 'BE CA FR',
    names: { en: 'Remembrance Day', fr: 'Armistice', nl: 'Wapenstilstand' },
  },
  {
    on: '12-08',
    countries: 'AT CL ES IT PT',
    names: {
      de: 'Mariä Empfängnis',
      es: 'Inmaculada Concepción',
      it: 'Immacolata Concezione',
      pt: 'Imaculada Conceição',
    },
  },
  { on: '04-21', countries: 'BR', names: { pt: 'Tiradentes' } },
  { on: '10-12', countries: 'BR', names: { pt: 'Nossa Senhora Aparecida' } },
  { on: '11-02', countries: 'BR', names: { pt: 'Finados' } },
  { on: '11-15', countries: 'BR', names: { pt: 'Proclamação da República' } },
  { on: '11-20', countries: 'BR', names: { pt: 'Dia da Consciência Negra' } },
  {
    on: first(MONDAY, '05-18'),
    countries: 'CA',
    names: { en: 'Victoria Day', fr: 'Fête de la Reine' },
  },
  {
    on: '09-30',
    countries: 'CA',
    names: { en: 'Truth and Reconciliation', fr: 'Vérité et réconciliation' },
  },
  {
    on: first(MONDAY, '10-08'),
    countries: 'CA',
    names: { en: 'Thanksgiving', fr: 'Action de grâce' },
  },
  {
    on: first(MONDAY, '09-01'),
    countries: 'CA',
    names: { en: 'Labour Day', fr: 'Fête du Travail' },
  },
  {
    on: first(SUNDAY, '09-15'),
    countries: 'CH',
    names: { de: 'Buss- und Bettag', fr: 'Jeûne fédéral' },
  },
  { on: '05-21', countries: 'CL', names: { es: 'Glorias Navales' } },
  {
    // The longest night there.
    on: (year) => (year % 4 < 2 ? '06-20' : '06-21'),
    countries: 'CL',
    names: { es: 'Pueblos Indígenas' },
  },
  { on: nearMonday('06-29'), countries: 'CL', names: { es: 'San Pedro y San Pablo' } },
  { on: '07-16', countries: 'CL', names: { es: 'Virgen del Carmen' } },
  {
    on: moved('09-18', { [TUESDAY]: -1, 3: 2, [SATURDAY]: -1 }, false),
    countries: 'CL',
    names: { es: 'Feriado adicional' },
  },
  { on: '09-19', countries: 'CL', names: { es: 'Glorias del Ejército' } },
  { on: nearMonday('10-12'), countries: 'CL', names: { es: 'Encuentro de Dos Mundos' } },
  {
    on: moved('10-31', { [TUESDAY]: -4, 3: 2 }),
    countries: 'CL',
    names: { es: 'Iglesias Evangélicas' },
  },
  { on: '07-05', countries: 'CZ', names: { cs: 'Cyril a Metoděj' } },
  { on: '07-06', countries: 'CZ', names: { cs: 'Mistr Jan Hus' } },
  { on: '09-28', countries: 'CZ', names: { cs: 'Den české státnosti' } },
  { on: '11-17', countries: 'CZ', names: { cs: 'Den boje za svobodu' } },
  { on: '12-06', countries: 'ES', names: { es: 'Día de la Constitución' } },
  { on: first(MONDAY, '05-01'), countries: 'GB IE', names: { en: 'May Bank Holiday' } },
  { on: first(MONDAY, '05-25'), countries: 'GB', names: { en: 'Spring Bank Holiday' } },
  { on: first(MONDAY, '08-25'), countries: 'GB', names: { en: 'Summer Bank Holiday' } },
  {
    // A Friday is kept, as in 2030; otherwise the first Monday of the month counts, such as 02-02
    // in 2026. first returns a function, hence the second call with the year.
    on: (year) =>
      dayOf(year, '02-01').getUTCDay() === FRIDAY ? '02-01' : first(MONDAY, '02-01')(year),
    countries: 'IE',
    names: { en: 'St Brigid’s Day' },
  },
  { on: first(MONDAY, '06-01'), countries: 'IE', names: { en: 'June Bank Holiday' } },
  { on: first(MONDAY, '08-01'), countries: 'IE', names: { en: 'August Bank Holiday' } },
  { on: first(MONDAY, '10-25'), countries: 'IE', names: { en: 'October Bank Holiday' } },
  { on: '01-26', countries: 'IN', names: { en: 'Republic Day' } },
  { on: '04-14', countries: 'IN', names: { en: 'Ambedkar Jayanti' } },
  { on: '10-02', countries: 'IN', names: { en: 'Gandhi Jayanti' } },
  {
    on: named({ 2026: '11-08', 2027: '10-29', 2028: '10-17' }),
    countries: 'IN',
    names: { en: 'Diwali' },
  },
  { on: '10-04', countries: 'IT', names: { it: 'San Francesco' } },
  { on: '01-02', countries: 'NZ', names: { en: 'Day after New Year’s Day' } },
  { on: first(MONDAY, '06-01'), countries: 'NZ', names: { en: 'King’s Birthday' } },
  {
    on: named({ 2026: '07-10', 2027: '06-25', 2028: '07-14', 2029: '07-06' }),
    countries: 'NZ',
    names: { en: 'Matariki' },
  },
  { on: first(MONDAY, '10-22'), countries: 'NZ', names: { en: 'Labour Day' } },
  { on: '05-03', countries: 'PL', names: { pl: 'Święto Konstytucji' } },
  { on: '10-05', countries: 'PT', names: { pt: 'Implantação da República' } },
  { on: '12-01', countries: 'PT', names: { pt: 'Restauração da Independência' } },
  { on: first(FRIDAY, '06-19'), countries: 'SE', names: { sv: 'Midsommarafton' } },
  { on: first(SATURDAY, '06-20'), countries: 'SE', names: { sv: 'Midsommardagen' } },
  { on: first(SATURDAY, '10-31'), countries: 'SE', names: { sv: 'Alla helgons dag' } },
  {
    on: named({ 2026: '02-17', 2027: '02-06', 2028: '01-26', 2029: '02-13' }),
    countries: 'SG',
    names: { en: 'Chinese New Year' },
  },
  {
    on: named({ 2026: '02-18', 2027: '02-07', 2028: '01-27', 2029: '02-14' }),
    countries: 'SG',
    names: { en: 'Chinese New Year' },
  },
  {
    on: named({ 2026: '03-21', 2027: '03-10', 2028: '02-27' }),
    countries: 'SG',
    names: { en: 'Hari Raya Puasa' },
  },
  {
    on: named({ 2026: '05-27', 2027: '05-17', 2028: '05-05' }),
    countries: 'SG',
    names: { en: 'Hari Raya Haji' },
  },
  {
    on: named({ 2026: '05-31', 2027: '05-20', 2028: '05-09' }),
    countries: 'SG',
    names: { en: 'Vesak Day' },
  },
  {
    on: named({ 2026: '11-08', 2027: '10-28', 2028: '10-17' }),
    countries: 'SG',
    names: { en: 'Deepavali' },
  },
  { on: first(MONDAY, '01-15'), countries: 'US', names: { en: 'Martin Luther King Jr. Day' } },
  { on: first(MONDAY, '02-15'), countries: 'US', names: { en: 'Presidents’ Day' } },
  { on: first(MONDAY, '05-25'), countries: 'US', names: { en: 'Memorial Day' } },
  { on: '06-19', countries: 'US', names: { en: 'Juneteenth' } },
  { on: first(MONDAY, '10-08'), countries: 'US', names: { en: 'Columbus Day' } },
  { on: first(THURSDAY, '11-22'), countries: 'US', names: { en: 'Thanksgiving' } },
  { on: first(MONDAY, '09-01'), countries: 'US', names: { en: 'Labor Day' } },
  { on: '11-11', countries: 'US', names: { en: 'Veterans Day' } },
  { on: observed('06-19'), countries: 'US', names: { en: 'Juneteenth (observed)' } },
  { on: observed('07-04'), countries: 'US', names: { en: 'Independence Day (observed)' } },
  { on: observed('12-25'), countries: 'US', names: { en: 'Christmas Day (observed)' } },
  { on: '12-26', countries: 'IE', names: { en: 'St Stephen’s Day' } },
  { on: instead('01-01'), countries: 'AU GB NZ', names: { en: 'New Year’s Holiday' } },
  {
    on: moved('01-02', { [SATURDAY]: 2, [SUNDAY]: 2 }, false),
    countries: 'NZ',
    names: { en: 'New Year’s Holiday' },
  },
  { on: instead('02-06'), countries: 'NZ', names: { en: 'Waitangi Holiday' } },
  { on: instead('04-25'), countries: 'NZ', names: { en: 'Anzac Holiday' } },
  {
    on: moved('12-25', { [SATURDAY]: 2, [SUNDAY]: 2 }, false),
    countries: 'AU GB NZ',
    names: { en: 'Christmas Bank Holiday' },
  },
  {
    on: moved('12-26', { [SATURDAY]: 2, [SUNDAY]: 2 }, false),
    countries: 'AU GB NZ',
    names: { en: 'Boxing Day Bank Holiday' },
  },
];

/** Each country's own day, in its own languages. */
const NATIONAL_DAYS: Record<string, [on: string, names: Record<string, string>]> = {
  AT: ['10-26', { de: 'Nationalfeiertag' }],
  AU: ['01-26', { en: 'Australia Day' }],
  BE: ['07-21', { fr: 'Fête nationale', nl: 'Nationale feestdag' }],
  BR: ['09-07', { pt: 'Dia da Independência' }],
  CA: ['07-01', { en: 'Canada Day', fr: 'Fête du Canada' }],
  CH: ['08-01', { de: 'Bundesfeier', fr: 'Fête nationale' }],
  CL: ['09-18', { es: 'Fiestas Patrias' }],
  CZ: ['10-28', { cs: 'Den vzniku republiky' }],
  DE: ['10-03', { de: 'Tag der Deutschen Einheit' }],
  DK: ['06-05', { dk: 'Grundlovsdag' }],
  ES: ['10-12', { es: 'Fiesta Nacional' }],
  FR: ['07-14', { fr: 'Fête nationale' }],
  IE: ['03-17', { en: 'St Patrick’s Day' }],
  IN: ['08-15', { en: 'Independence Day' }],
  IT: ['06-02', { it: 'Festa della Repubblica' }],
  NL: ['04-27', { nl: 'Koningsdag' }],
  NO: ['05-17', { no: 'Grunnlovsdagen' }],
  NZ: ['02-06', { en: 'Waitangi Day' }],
  PL: ['11-11', { pl: 'Święto Niepodległości' }],
  PT: ['06-10', { pt: 'Dia de Portugal' }],
  SE: ['06-06', { sv: 'Nationaldagen' }],
  SG: ['08-09', { en: 'National Day' }],
  US: ['07-04', { en: 'Independence Day' }],
};

/** Easter Sunday of the Gregorian calendar. */
export function easterOf(year: number): Date {
  // The place in the cycle of 19 years after which the moon's phases return to about the same
  // dates, counted from 0.
  const golden = year % 19;
  const century = Math.floor(year / 100);
  const leap = Math.floor(century / 4);
  // Days from 21 March to the full moon that Easter follows, 0 to 29 and not yet corrected. For
  // 2024 the sum is 20 - 5 - 6 + 190 + 15 = 214, and 214 % 30 = 4: full moon on 25 March.
  const moon = (century - leap - Math.floor((8 * century + 13) / 25) + 19 * golden + 15) % 30;
  // Only 28 and 29 can change here: 29 becomes 28, and 28 becomes 27 if golden is 11 or more. In
  // 2038 moon is 29 and full 28; in 2049 moon is 28, golden 16 and full 27.
  const full =
    moon -
    Math.floor(moon / 28) * (1 - Math.floor(29 / (moon + 1)) * Math.floor((21 - golden) / 11));
  // The weekday of that full moon, with Sunday as 0. For 2024 it is 2521 % 7 = 1, a Monday.
  const weekday = (year + Math.floor(year / 4) + full + 2 - century + leap) % 7;
  // Goes a week past the full moon, then back to the Sunday; a full moon on a Sunday puts Easter a
  // full week later. The 2 is March, as months count from 0, and days beyond 31 roll over into
  // April: 2024 gives 28 + 4 - 1 = 31 March, 2038 gives 28 + 28 - 0 = 56, which is 25 April.
  return new Date(Date.UTC(year, 2, 28 + full - weekday));
}

/**
 * Tied to a day of the calendar and not to a moment, so the date is text without a time zone.
 * Sorted as text, such dates also stand in order of time.
 */
export interface DatedEvent {
  id: number;
  title: string;
  /** "YYYY-MM-DD". */
  date: string;
}

/**
 * Unchecked holidays are in the list too, so a caller that wants only the usual ones has to look
 * at the flag.
 */
type Holidays = (DatedEvent & { checked: boolean })[];

/**
 * The size of the block of ids that a year gets. The national day takes index 98 in it, so
 * HOLIDAYS has room for 98 entries, 0 to 97, before two holidays of one year would share an id.
 */
const YEARS_APART = 100;

/** A country's holidays in a year. The same holiday has another id each year. */
export function holidaysOf(
  year: number,
  { country, locale }: Pick<Place, 'country' | 'locale'>,
): Holidays {
  // The lists and the keys of NATIONAL_DAYS are in upper case, and both lookups are
  // case-sensitive.
  const code = country.toUpperCase();
  const language = locale.slice(0, 2);
  // Numbers are told apart by type and not by truth, since 0 is Easter Sunday itself. In 2026
  // Easter is on 5 April, so 39 gives 05-14.
  const dateOf = (on: Holiday['on']) => {
    const day =
      typeof on === 'function'
        ? on(year)
        : typeof on === 'string'
          ? on
          : daysLater(easterOf(year), on);
    // An undefined day passes through as it is, so the filter below can drop the holiday for this
    // year.
    return day && `${year}-${day}`;
  };
  // Index 0 in 2027 gives 27 * 100 + 0 + 1 = 2701, and the national day of 2026 gets 2699. Taking
  // an entry out of HOLIDAYS, or putting one in the middle, would shift the ids of those behind
  // it.
  const idOf = (index: number) => (year - 2000) * YEARS_APART + index + 1;
  // A record without the language falls back to its first name, so the order of its keys matters:
  // an English locale in Denmark gets the German name for the day 49 days after Easter.
  const titleOf = (names: Holiday['names']) =>
    typeof names === 'string' ? rowOf(names, locale) : (names[language] ?? Object.values(names)[0]);
  // The spread makes a new array for each call, so the push below doesn't add to HOLIDAYS itself.
  const list: [index: number, Holiday][] = [...HOLIDAYS.entries()];
  const own = NATIONAL_DAYS[code];
  // Without a country list or usualIn, this entry passes the filter and is checked. A country that
  // has no national day here just gets the general rules.
  if (own) list.push([YEARS_APART - 2, { on: own[0], names: own[1] }]);
  // The index has to travel along with each rule, because the filter and the sort would otherwise
  // lose the place that the id is made from. Holidays on the same date keep the order of the list,
  // as the sort is stable.
  return list
    .flatMap(([index, { on, names, countries, usualIn }]): Holidays => {
      const date = dateOf(on);
      // Returning an empty array lets flatMap leave the holiday out. Days from a table of named
      // years disappear this way in a year the table doesn't have.
      if (!date || (countries && !countries.includes(code))) return [];
      // Halloween, for example, is listed in Belgium but unchecked, while in Ireland it is
      // checked.
      const checked = !usualIn || usualIn.includes(code);
      return [{ id: idOf(index), title: titleOf(names) as string, date, checked }];
    })
    .sort((a, b) => a.date.localeCompare(b.date));
}
