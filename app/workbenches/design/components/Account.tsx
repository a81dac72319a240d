/*
 * Draws the account row of the design workbench: the email of the user or "guest", a button that
 * logs in or out depending on whether there is an email, and one that opens a design from the
 * shop. The email is read from the store, so the row redraws when it changes there; the buttons
 * hand nothing back to the component.
 */
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { postShopData } from '../../../services/api/shopData';
import { loadCustomerDesign } from '../../../services/design/loading/loadCustomerDesign';
import { logout } from '../../../services/login/logout';
import { registerGuest } from '../../../services/login/registerGuest';
import { registerGuestLater } from '../../../services/login/registerGuestLater';
import { useDispatch, useSelector } from '../../../state/hooks';
import type { AppThunk } from '../../../state/types';
import { logAnnaIn } from '../../annaLogin';

/**
 * A failed logout is swallowed so that guest registration still runs. The last catch has to stay
 * behind registerGuest, since it is there to take over when that registration rejects.
 */
const logOut = () =>
  logout(true)
    .catch(() => {})
    .then(registerGuest)
    .catch(registerGuestLater);

/** The design that the customer changed last, on whatever phone. */
const openNewest = (): AppThunk<Promise<void>> => async (dispatch) => {
  // One entry is requested from the start of the list, so the server's order decides which design
  // opens.
  const list = { type: 4, offset: 0, limit: 1 };
  const { items } = await postShopData<{ items: { customerDesignId: number }[] }>(
    'customerDesignList',
    list,
  );
  // With an empty list the thunk ends quietly and nothing is loaded.
  if (!items[0]) return;
  const { customerDesignId } = items[0];
  await dispatch(loadCustomerDesign({ customerDesignId, reorder: false }));
};

/** Whose designs these are. */
export function Account() {
  const dispatch = useDispatch();
  const email = useSelector(({ user }) => user.user.email);
  return (
    <View style={styles.row}>
      <BMText testID="account" style={styles.name} fontStyle="bodyMedium" fontWeight="regular">
        {email ?? 'guest'}
      </BMText>
      {email ? (
        <Button type="text" size="small" title="Log out" onPress={logOut} />
      ) : (
        <Button
          type="text"
          size="small"
          title="Log in"
          onPress={() => logAnnaIn().catch(() => {})}
        />
      )}
      <Button
        type="secondary"
        size="small"
        title="Newest of the shop"
        onPress={() => dispatch(openNewest()).catch(() => {})}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
