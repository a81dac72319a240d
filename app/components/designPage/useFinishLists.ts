/*
 * Fetches the shop's paper formats and filters, and folds both into one memoised object of lookups
 * by id. Until a list has arrived, its lookups give undefined, so a caller can render at once and
 * fill in the names and icons later. The failure flag and the retry belong to the formats; an
 * error of the filters is not passed on.
 */
import { useMemo } from 'react';
import { getFullUrl } from '../../services/api/getFullUrl';
import { getFilters } from '../../services/catalogue/filters';
import { getPaperFormats } from '../../services/catalogue/getPaperFormats';
import { sameId } from '../../services/catalogue/sameId';
import { useShopAnswer } from '../useShopAnswer';

/** How the shop shows and calls formats, foils and trims. Nobody waits for it. */
export function useFinishLists(isWanted: boolean) {
  const key = isWanted ? 'lists' : null;
  const { result: formats, error, retry } = useShopAnswer(key, getPaperFormats);
  const { result: filters } = useShopAnswer(key, () => getFilters());
  return useMemo(() => {
    const foilOf = (id: unknown) => filters?.foil.find(({ value }) => sameId(value, id));
    const trimOf = (id: unknown) => filters?.trim.find(({ value }) => sameId(value, id));
    return {
      paperFormats: formats,
      hasFailed: error !== undefined,
      retry,
      foilOf,
      trimOf,
      formatIcon: (id: unknown) => formats?.find((each) => sameId(each.paperFormatId, id))?.icon,
      formatName: (id: unknown) => formats?.find((each) => sameId(each.paperFormatId, id))?.name,
      trimIcon(id: unknown) {
        const icon = trimOf(id)?.icon;
        // A missing icon is handed back as it is, so getFullUrl is not called without a path.
        return icon && getFullUrl(icon, undefined, true);
      },
    };
  }, [formats, filters, error, retry]);
}

export type FinishLists = ReturnType<typeof useFinishLists>;
