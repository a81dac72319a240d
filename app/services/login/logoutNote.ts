import { keyStore } from '../../platform/keyStore';

const KEY = 'logout';

/**
 * `begun`: the customer's work is still being sent. `untold`: the app has forgotten them, and the shop has
 * not heard of it.
 */
type Stage = 'begun' | 'untold';

/** For a browser that stores nothing. */
let unstored: Stage | null = null;
let isUntold = false;

/** What is left to do of a logout. It outlives the page, which may be closed at any moment of it. */
export const logoutNote = {
  async read() {
    const stage = ((await keyStore.get(KEY).catch(() => null)) as Stage | null) ?? unstored;
    isUntold = stage === 'untold';
    return stage;
  },
  async write(stage: Stage) {
    isUntold = stage === 'untold';
    unstored = null;
    await keyStore.set(KEY, stage).catch(() => {
      unstored = stage;
    });
  },
  async remove() {
    isUntold = false;
    unstored = null;
    await keyStore.remove(KEY).catch(() => {});
  },
  /** As far as this page knows. */
  isUntold: () => isUntold,
};
