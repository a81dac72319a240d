/*
 * Keeps what is typed into the address form, what is wrong with it and whether it is being saved.
 * A failed save is sorted by mapErrorToState: errors of fields stay here and set wrongField, which
 * AddressFields empties once that field is in sight, while any other failure becomes the shared
 * error text.
 */
import { useEffect, useRef, useState } from 'react';
import type { RouteParams } from '../../navigation/RouteParams';
import {
  ADDRESS_FIELDS,
  type AddressErrors,
  type AddressField,
  type AddressForm,
  mapErrorToState,
  openAddressForm,
} from '../../services/addresses/addressForm';
import { saveAddress } from '../../services/addresses/saveAddress';
import { describeFailure } from '../../services/api/describeFailure';
import { getNamedLock } from '../../services/locks/getNamedLock';
import { setErrorText } from '../../state/global';
import { useStore } from '../../state/hooks';

const firstOf = (errors: AddressErrors) => ADDRESS_FIELDS.find((field) => errors[field]);

export function useAddressForm(params: RouteParams['EditAddress']) {
  const { dispatch, getState } = useStore();
  const [form, setForm] = useState(() => openAddressForm(params, getState()));
  const [errors, setErrors] = useState(() => mapErrorToState(params?.error));
  const [isSaving, setIsSaving] = useState(false);
  /** The first field with an error, until it is in sight. */
  const wrongField = useRef(firstOf(errors));

  useEffect(() => {
    dispatch(setErrorText(''));
  }, [dispatch]);

  async function save() {
    // Taken before any state changes, so a second tap during a save ends here. The isSaving flag
    // would stop it only after the next render.
    const lock = getNamedLock('edit-address');
    if (!lock.lock()) return;
    setErrors({});
    dispatch(setErrorText(''));
    setIsSaving(true);
    try {
      await dispatch(saveAddress(form, params));
    } catch (error) {
      const found = mapErrorToState(error);
      setErrors(found);
      wrongField.current = firstOf(found);
      if (!wrongField.current) dispatch(setErrorText(describeFailure(error)));
    } finally {
      lock.unlock();
      setIsSaving(false);
    }
  }

  return {
    form,
    errors,
    wrongField,
    isSaving,
    save,
    change: (change: Partial<AddressForm>) => setForm((before) => ({ ...before, ...change })),
    // Takes out the error of this one field and leaves the others.
    forgive: (field: AddressField) => setErrors(({ [field]: _, ...others }) => others),
  };
}
