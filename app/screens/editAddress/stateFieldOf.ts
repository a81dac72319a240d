/*
 * Tells which field of the address form holds the state, province or zone of a country, with its
 * label and the choices for a picker. The table is built once, when the module loads. A country
 * without an entry gives undefined, and AddressFields then shows no picker.
 */
import type { PickerOption } from '../../common/modals/WheelPicker';
import { AU_ZONES } from '../../services/addresses/AU_ZONES';
import { BR_STATES, CA_PROVINCES, IN_STATES, US_STATES } from '../../services/addresses/states';
import type { TextKey } from '../../translations/en-XX';

export interface StateField {
  field: 'stateId' | 'provinceId' | 'zoneCode';
  label: TextKey;
  options: PickerOption[];
  startKey: string;
  testID: string;
}

const optionsOf = (names: Readonly<Record<string, string>>): PickerOption[] =>
  Object.entries(names).map(([key, value]) => ({ key, value }));

const state = (names: Readonly<Record<string, string>>, startKey: string): StateField => ({
  field: 'stateId',
  label: 'common.state',
  options: optionsOf(names),
  startKey,
  testID: 'state',
});

/**
 * For Australia the object made on the way holds one name per code: two zones with the code NSW
 * become one option, with the name of the later zone.
 */
const FIELDS: Record<string, StateField> = {
  US: state(US_STATES, 'AK'),
  BR: state(BR_STATES, 'AC'),
  IN: state(IN_STATES, 'AP'),
  CA: {
    field: 'provinceId',
    label: 'common.province_territory',
    options: optionsOf(CA_PROVINCES),
    startKey: 'AB',
    testID: 'provinceTerritory',
  },
  AU: {
    field: 'zoneCode',
    label: 'common.state_region',
    // Several zones share a state.
    options: optionsOf(
      Object.fromEntries(Object.values(AU_ZONES).map(({ code, name }) => [code, name])),
    ),
    startKey: 'NSW',
    testID: 'stateRegion',
  },
};

/** Which part of its country an address names, where the post wants to know. */
export const stateFieldOf = (countryId: string): StateField | undefined =>
  Object.hasOwn(FIELDS, countryId) ? FIELDS[countryId] : undefined;
