import type { Place } from '../countries.ts';

/** Languages of the names below, in their order. */
const LANGUAGES = ['en', 'nl', 'fr', 'de', 'es', 'it', 'pt', 'dk', 'sv', 'no', 'pl', 'cs'];

interface Holiday {
  /** "MM-DD", or days after Easter Sunday. */
  on: string | number;
  names: string;
  /** Everywhere without a list. */
  countries?: string;
}

const EASTER_MONDAY = 'AT AU BE CH CZ DE DK FR GB IE IT NL NO NZ PL SE XX';
const ASCENSION = 'AT BE CH DE DK FR NL NO SE';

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
  const golden = year % 19;
  const century = Math.floor(year / 100);
  const leap = Math.floor(century / 4);
  const moon = (century - leap - Math.floor((8 * century + 13) / 25) + 19 * golden + 15) % 30;
  const full =
    moon -
    Math.floor(moon / 28) * (1 - Math.floor(29 / (moon + 1)) * Math.floor((21 - golden) / 11));
  const weekday = (year + Math.floor(year / 4) + full + 2 - century + leap) % 7;
  return new Date(Date.UTC(year, 2, 28 + full - weekday));
}

export interface DatedEvent {
  id: number;
  title: string;
  /** "YYYY-MM-DD". */
  date: string;
}

const YEARS_APART = 100;

/** A country's holidays in a year. The same holiday has another id each year. */
export function holidaysOf(
  year: number,
  { country, locale }: Pick<Place, 'country' | 'locale'>,
): DatedEvent[] {
  const code = country.toUpperCase();
  const language = locale.slice(0, 2);
  const dateOf = (on: string | number) =>
    typeof on === 'string'
      ? `${year}-${on}`
      : new Date(easterOf(year).getTime() + on * 86_400_000).toISOString().slice(0, 10);
  const idOf = (index: number) => (year - 2000) * YEARS_APART + index + 1;
  const events = HOLIDAYS.flatMap(({ on, names, countries }, index) => {
    if (countries && !countries.includes(code)) return [];
    const titles = names.split('|');
    const title = titles[Math.max(0, LANGUAGES.indexOf(language))] as string;
    return { id: idOf(index), title, date: dateOf(on) };
  });
  const [on, names] = NATIONAL_DAYS[code] ?? [];
  const title = names?.[language] ?? Object.values(names ?? {})[0];
  if (on && title) events.push({ id: idOf(YEARS_APART - 2), title, date: dateOf(on) });
  return events.sort((a, b) => a.date.localeCompare(b.date));
}
