import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemeText } from '../../common/theme/ThemeText';
import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { tr } from '../../localisation/tr';
import { SpotFinishEnum } from '../../products/finishes';
import { type FilterEntry, getFilters } from '../../services/catalogue/filters';

let foils: FilterEntry[] = [];

/** Foils that the shop's list lacked: it is asked for anew once for each. */
const missing = new Set<string>();

const loadFoils = sharedWhileRunning(async (force: boolean) => {
  foils = (await getFilters(force)).foil;
});

const foilOf = (id: string) => foils.find(({ value }) => String(value) === id);

/** The colours of a foil, asked for when they aren't known. */
function useFoilColors(spotFinishId: string) {
  const [, redraw] = useState(0);
  useEffect(() => {
    const isKnown = () =>
      foils.length > 0 &&
      (spotFinishId === String(SpotFinishEnum.UNDEFINED) || !!foilOf(spotFinishId));
    if (isKnown()) return;
    const load = async () => {
      if (foils.length === 0) await loadFoils(false);
      if (!isKnown() && !missing.has(spotFinishId)) {
        missing.add(spotFinishId);
        await loadFoils(true);
      }
      redraw((count) => count + 1);
    };
    load().catch(() => {}); // the badge stays as it is
  }, [spotFinishId]);
  return foilOf(spotFinishId)?.color?.split(',') ?? [];
}

export interface FoilBadgeProps {
  /** One of `SpotFinishEnum`. */
  spotFinishId?: number | string | null;
  /** 1 on cards, 2 on product pages. */
  size?: number;
}

/** "With foil", in the colours of that foil. */
export function FoilBadge({ spotFinishId, size }: FoilBadgeProps) {
  const id = String(spotFinishId ?? SpotFinishEnum.UNDEFINED);
  const colors = useFoilColors(id);
  if (id === String(SpotFinishEnum.UNDEFINED)) return null;
  const isSmall = size === 1;
  const [from, to] = [colors[1] || 'white', colors[3] || 'white'];
  return (
    <View
      style={[
        styles.badge,
        isSmall ? styles.small : styles.large,
        // Lists are full of badges, and a gradient element measures itself and draws twice.
        {
          backgroundColor: from,
          backgroundImage: `linear-gradient(to bottom right, ${from}, ${to})`,
        },
      ]}
    >
      <ThemeText bold white size={isSmall ? 10 : 12} numberOfLines={1}>
        {tr('common.with_foil').toUpperCase()}
      </ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderTopRightRadius: 2,
    borderBottomRightRadius: 2,
  },
  // Longer words than the English ones widen it.
  small: { minWidth: 76, height: 21 },
  large: { minWidth: 85, height: 23 },
});
