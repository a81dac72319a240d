/*
 * Lets a stored design be opened, changed and saved without a canvas, for a guest or a customer
 * with a login. Account changes who is logged in and can fetch a design from the shop; OpenDesign
 * edits the texts of the first page and asks for a save. DesignWorkbench joins them with buttons
 * for two public designs and the list of drafts. All of them meet in the store: what one part
 * loads, the others show through their selectors.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { colors } from '../../common/designSystem/colors';
import { BMTextBox } from '../../common/inputs/BMTextBox';
import { useInsets } from '../../common/useInsets';
import { isSavedInShop } from '../../design/structure/record/saveStamps';
import { postShopData } from '../../services/api/shopData';
import { loadCustomerDesign } from '../../services/design/loading/loadCustomerDesign';
import { loadPublicDesign } from '../../services/design/loading/loadPublicDesign';
import { designOfDraft, loadDraftToState } from '../../services/design/saving/drafts';
import { login } from '../../services/login/authRequests';
import { logout } from '../../services/login/logout';
import { registerGuest } from '../../services/login/registerGuest';
import { registerGuestLater } from '../../services/login/registerGuestLater';
import { requestSaveToBackend, setTextFieldContent } from '../../state/designStructure';
import { designStructureSelector } from '../../state/designStructureSelectors';
import { draftStateSelector } from '../../state/draft';
import { useDispatch, useSelector } from '../../state/hooks';
import type { AppThunk } from '../../state/types';

/**
 * Both constants are passed unchanged to loadPublicDesign, one for each of the two buttons that
 * start a new design.
 */
const CARD = { encPublicDesignId: 'party-grid-portrait-stone', categoryId: 620, quantity: 1 };
const BOOK = { encPublicDesignId: 'photobook-soft-20x20', categoryId: 801, quantity: 1 };

/**
 * The first catch stands before registerGuest, so a guest is registered even when the logout
 * request fails. The second covers registerGuest itself and hands over to registerGuestLater, so
 * that the chain does not end at a failed registration.
 */
const logOut = () =>
  logout(true)
    .catch(() => {})
    .then(registerGuest)
    .catch(registerGuestLater);

/** The design that the customer changed last, on whatever phone. */
const openNewest = (): AppThunk<Promise<void>> => async (dispatch) => {
  // One entry from the start of the list is enough, as only the first is read.
  const list = { type: 4, offset: 0, limit: 1 };
  const { items } = await postShopData<{ items: { customerDesignId: number }[] }>(
    'customerDesignList',
    list,
  );
  // A customer without designs gets an empty list, and the open design then stays as it is.
  if (!items[0]) return;
  const { customerDesignId } = items[0];
  await dispatch(loadCustomerDesign({ customerDesignId, reorder: false }));
};

const Line = ({ text, testID }: { text: string; testID?: string }) => (
  <BMText fontStyle="bodyLarge" fontWeight="regular" testID={testID}>
    {text}
  </BMText>
);

const Action = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Button type="secondary" size="small" title={title} onPress={onPress} />
);

/** Whose designs these are. */
function Account() {
  const dispatch = useDispatch();
  const email = useSelector(({ user }) => user.user.email);
  // True once the guest has a customer id, which is missing until the registration has gone
  // through.
  const hasLogin = useSelector(({ guest }) => Boolean(guest.user.customerId));
  // There are three cases: with an email the logout button shows, with only a guest's id the login
  // button, and with neither of them no account button at all.
  return (
    <>
      <Line text={email ?? 'guest'} testID="account" />
      {email ? <Action title="Log out" onPress={logOut} /> : null}
      {/* A guest who is only being registered would take the place of who logs in. */}
      {!email && hasLogin ? (
        <Action
          title="Log in"
          onPress={() => login('anna@example.com', 'holiday7').catch(() => {})}
        />
      ) : null}
      <Action title="Newest of the shop" onPress={() => dispatch(openNewest()).catch(() => {})} />
    </>
  );
}

/** The texts of what the editors hold, and what the shop knows of it. */
function OpenDesign() {
  const dispatch = useDispatch();
  const design = useSelector(designStructureSelector);
  // Only the first page is edited here, which is why setTextFieldContent below gets 0 as its page.
  // Typing changes the store at once, but nothing asks for a save until the button is pressed.
  const [page] = design.pages;
  if (!page) return <Line text="No design is open." />;
  // The default stands in for an undefined id, so a design that the shop has not numbered reads
  // "in the shop: none".
  const { draftId, customerDesignId = 'none' } = design;
  const state = isSavedInShop(design) ? 'saved' : 'not saved yet';
  return (
    <>
      {page.frameTextMap.map(({ content }, index) => (
        <BMTextBox
          key={index}
          label={`Text ${index + 1}`}
          accessibilityLabel={`Text ${index + 1}`}
          value={content ?? ''}
          onChangeText={(text) => dispatch(setTextFieldContent(0, index, text))}
        />
      ))}
      <Line
        text={`${draftId} · in the shop: ${customerDesignId}, ${state}`}
        testID="design.state"
      />
      <Action title="Save" onPress={() => dispatch(requestSaveToBackend())} />
    </>
  );
}

/** The stored design, changed and saved without an editor, and whose it is. */
export function DesignWorkbench() {
  const dispatch = useDispatch();
  const { top } = useInsets();
  const isLoaded = useSelector((state) => state.global.isStoreLoaded);
  const drafts = useSelector(draftStateSelector);
  // Nothing shows until the stored state has been loaded. The return stands after the hooks
  // because React needs the same hooks in the same order on each render.
  if (!isLoaded) return null;
  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingTop: top + 24 }]}>
      <Account />
      <Action title="Card" onPress={() => dispatch(loadPublicDesign(CARD))} />
      <Action title="Photo book" onPress={() => dispatch(loadPublicDesign(BOOK))} />
      <OpenDesign />
      {Object.entries(drafts).map(([draftId, draft]) => {
        // A draft is named by the first text of its first page. The || also passes over an empty
        // text, so a draft with no readable design, no texts or a blank one goes by its id.
        const title = designOfDraft(draft)?.pages[0]?.frameTextMap[0]?.content || draftId;
        return (
          <View key={draftId} role="listitem" aria-label={title}>
            <Line text={title} />
            <Action title="Open" onPress={() => dispatch(loadDraftToState(draftId))} />
          </View>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 12, backgroundColor: colors.white },
});
