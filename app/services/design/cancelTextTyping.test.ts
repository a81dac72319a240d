/*
 * Runs cancelTextTyping on a full store that persists to memory, first for a text frame that was
 * only just added, then for one whose typing had been applied. Both runs share the store, so the
 * second one builds on the page that the first has to restore.
 */
import { makeBook } from '../../design/structure/testing/makeBook';
import { setRuntime } from '../../runtime';
import { createStore } from '../../state/createStore';
import * as designStructure from '../../state/designStructure';
import {
  applyTextTypingChangesButtonPressed,
  BottomTrayItemKey,
  EditorMode,
  setCurrentPageIndex,
  textEditButtonPressed,
} from '../../state/editor';
import { createPersistStorage } from '../../state/persistence/createPersistStorage';
import { memoryKeyStore, memorySecureStore } from '../../state/persistence/memoryStores';
import { addTextFrame } from './addTextFrame';
import { cancelTextTyping } from './cancelTextTyping';

const PAGE = 2;

test('a text that was only just added goes when its typing is cancelled, an older one stays', async () => {
  const storage = createPersistStorage(memoryKeyStore(new Map()), memorySecureStore());
  const store = createStore({ storage, networkDetector() {}, onRestored() {} });
  setRuntime(store);
  store.dispatch(designStructure.setData(makeBook([1, 1])));
  store.dispatch(setCurrentPageIndex(PAGE));
  const page = () => store.getState().designStructure.pages[PAGE]!;
  const before = page();
  // New frames go to the end, so this is also the index of the next one added.
  const count = before.frameTextMap.length;

  store.dispatch(addTextFrame(PAGE));
  await store.dispatch(cancelTextTyping());
  expect(page()).toEqual(before);
  // Were addedTextFrameIndex not back at -1, a later cancel would remove a text that is not new.
  expect(store.getState().editor).toMatchObject({
    mode: EditorMode.DEFAULT,
    textFrameIndex: -1,
    addedTextFrameIndex: -1,
  });

  store.dispatch(addTextFrame(PAGE));
  // Once applied, the text no longer counts as just added, so cancelling after it was reopened
  // must keep it.
  store.dispatch(applyTextTypingChangesButtonPressed());
  store.dispatch(textEditButtonPressed(count));
  await store.dispatch(cancelTextTyping());
  expect(page().frameTextMap).toHaveLength(count + 1);
  expect(store.getState().editor).toMatchObject({
    mode: EditorMode.TEXT_STYLING,
    textFrameIndex: count,
    bottomTrayItem: BottomTrayItemKey.TEXT,
  });
});
