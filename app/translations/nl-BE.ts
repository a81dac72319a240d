import type { TranslationTable } from './tables';

/** In Belgium a mobile phone is a "gsm". */
export const nlBE: TranslationTable = {
  'common.phone_case': 'Gepersonaliseerd gsm-hoesje',
  'onboarding.slide_1.title': 'Druk je herinneringen makkelijk af vanaf je gsm',
  'onboarding.slide_1.body':
    "Upload foto's rechtstreeks vanaf je gsm en begin meteen met ontwerpen.",
};
