/*
 * Canadian French for the few texts about phone cases and chatting, where a chat is "clavardage".
 */
import type { TranslationTable } from './tables';

/**
 * The chat rows share one word, so a change to one of them belongs in the others as well.
 */
export const frCA: TranslationTable = {
  'common.phone_case': 'Étuis de cellulaire personnalisés',
  'my_account.live_chat': 'Clavardage en direct',
  end_chat: 'Terminer le clavardage',
  do_you_want_to_end_chat: 'Êtes-vous sûr de vouloir terminer le clavardage ?',
};
