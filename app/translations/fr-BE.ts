/*
 * French texts in Belgian wording, where a mobile phone is a "GSM", and the texts of one offer.
 * Only a few keys have a row.
 */
import type { TranslationTable } from './tables';

/**
 * The discount is written into the offer's text and is no placeholder, so the tests do not notice
 * when it differs from another table's. `{code}` and `{deviceModel}` they do compare. A narrow
 * no-break space before "!" or ":" would fail them.
 */
export const frBE: TranslationTable = {
  'common.phone_case': 'Coques de GSM personnalisées',
  bm_plus_black_friday_modal_title: 'Le Black Friday commence maintenant !',
  bm_plus_black_friday_modal_description_1:
    "Pourquoi attendre le mois de novembre pour bénéficier d'une offre exceptionnelle à l'occasion du Black Friday ? Tous les membres Plus bénéficient de 60 % de réduction sur tout avec le code {code} jusqu'au dimanche 24 septembre minuit.",
  'app_experience_feedback.email.line_device_model': 'Marque / modèle du GSM : {deviceModel}',
};
