import { whenIdle } from '../../helpers/whenIdle';

/** The set is large and no first screen needs it, but the notice that the line is gone does, at once. */
export const preloadCommunityIcons = () =>
  whenIdle(async () => {
    try {
      const icons = await import('@expo/vector-icons/MaterialCommunityIcons');
      await icons.default.loadFont();
    } catch {
      // The first icon that is shown asks again.
    }
  });
