/*
 * Feeds the shared finish tray with the foils that the design offers. The swatch colours are
 * looked up in the filters that the tray fetched, and a press writes the foil's id into the
 * design, from where the selection comes back through the selector. While the chosen trim rules
 * foils out, the swatches are disabled and a notice takes the place of name and price.
 */
import { tr } from '../../localisation/tr';
import type { FilterLists } from '../../services/catalogue/filters';
import { sameId } from '../../services/catalogue/sameId';
import {
  isFoilBlockedByTrimSelector,
  spotFinishIdSelector,
} from '../../state/designOptionSelectors';
import * as designStructure from '../../state/designStructure';
import { useDispatch, useSelector } from '../../state/hooks';
import type { TextKey } from '../../translations/en-XX';
import { FoilSwatch } from '../catalogue/FoilSwatch';
import { FinishOptions } from './FinishOptions';

/**
 * An entry without a filterValue is matched by its value: { value: 5 } answers to 5, but { value:
 * 5, filterValue: 7 } answers to 7. Where several match, the last one gives the colour.
 */
const colorOf = (id: unknown, { foil }: FilterLists) =>
  foil.findLast(({ value, filterValue = value }) => sameId(filterValue, id))?.color;

/** Gold, silver or copper on a card, or none. */
export function SpotFinishTray() {
  const dispatch = useDispatch();
  const offered = useSelector((state) => state.designStructure.spotFinishes) ?? [];
  const chosen = useSelector(spotFinishIdSelector);
  const isBlocked = useSelector(isFoilBlockedByTrimSelector);

  return (
    <FinishOptions
      kind="spotFinishes"
      testID="spot_finish"
      label={tr('card_editor.foil')}
      options={offered}
      selected={chosen}
      notice={isBlocked ? 'foil_options_disabled' : undefined}
      nameOf={(id) => tr(`foil_option.${id}.name` as TextKey)}
      drawOption={(id, names, filters) => {
        // A foil for which the filters have no colour is not drawn.
        const color = colorOf(id, filters);
        return (
          color && (
            <FoilSwatch
              key={id}
              spotFinishId={id}
              color={color}
              selected={sameId(id, chosen)}
              disabled={isBlocked}
              onPress={() => dispatch(designStructure.setData({ spotFinishId: id }))}
              {...names}
            />
          )
        );
      }}
    />
  );
}
