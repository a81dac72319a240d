import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { useInsets } from '../../common/useInsets';
import { save } from '../../state/draft';
import { setMovePhotosHintDismissed } from '../../state/global';
import { useDispatch, useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';
import { logAnnaIn } from '../annaLogin';

const sessionSelector = ({ user, guest, global, draft, cart }: RootState) =>
  [
    user.user.customerId ? `customer ${user.user.email}` : `guest ${guest.user.customerId ?? '-'}`,
    `shop ${global.country} ${global.language}`,
    `drafts ${Object.keys(draft).join(' ') || '-'}`,
    `hint dismissed ${global.isMovePhotosHintDismissed}`,
    `basket of ${cart.carts.reduce((sum, { items }) => sum + items.length, 0)}`,
  ].join('\n');

/** Shows whose app this is, and logs a known customer in. */
export function SessionWorkbench() {
  const dispatch = useDispatch();
  const session = useSelector(sessionSelector);
  const isLoaded = useSelector((state) => state.global.isStoreLoaded);
  const [failure, setFailure] = useState('');
  const { top } = useInsets();

  return (
    <View style={[styles.page, { paddingTop: top + 24 }]}>
      <BMText testID="session" fontStyle="bodyLarge" fontWeight="regular">
        {isLoaded ? session : '…'}
      </BMText>
      <Button
        type="secondary"
        size="medium"
        testID="session.login"
        title="Log Anna in"
        onPress={() => logAnnaIn().catch((error) => setFailure(String(error.message ?? error)))}
      />
      <Button
        type="secondary"
        size="medium"
        testID="session.edit"
        title="Store a draft and a setting"
        onPress={() => {
          dispatch(save({ draft: { designStructure: { draftId: 'draft-1' } as never } }));
          dispatch(setMovePhotosHintDismissed());
        }}
      />
      <BMText fontStyle="bodySmall" fontWeight="regular">
        {failure}
      </BMText>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, padding: 24, gap: 16 } });
