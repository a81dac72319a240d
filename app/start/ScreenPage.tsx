/*
 * Opens the app at the screen that the page's address names, or lists all screens as links if the
 * name is missing or unknown. An effect prepares the store from the query and keeps a navigation
 * state, whose first route decides which navigator is drawn. Until then the page is empty, or says
 * why the preparation failed.
 */
import type { InitialState } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { linkTo } from '../common/linkTo';
import { ThemeText } from '../common/theme/ThemeText';
import { whenStoreIsReady } from '../runtime';
import { appsFlyerInitSdk } from '../services/links/appsFlyerInitSdk';
import { useDispatch } from '../state/hooks';
import { prepareScreen } from '../workbenches/screens/prepareScreen';
import { IntroNavigator } from './IntroNavigator';
import { inFront } from './inFront';
import { type ShownRoute, screens } from './screens';
import { TabNavigator } from './TabNavigator';

/**
 * Where there is no `location`, both become empty strings, so loading the module can't throw.
 */
const { pathname = '', search = '' } = globalThis.location ?? {};
/**
 * "/screens/Login" splits into "", "screens" and "Login", hence the third piece. The cast checks
 * nothing; the lookups in `screens` below do.
 */
const name = pathname.split('/')[2] as ShownRoute;

/** What `scripts/troubles.ts` does between the ways to a screen and the screen itself. */
const { beforeScreen } = globalThis as { beforeScreen?: () => Promise<void> };

/** The app with the screen of the address in front; see `docs/screens.md`. */
export function ScreenPage() {
  const dispatch = useDispatch();
  const [state, setState] = useState<InitialState>();
  const [failure, setFailure] = useState('');

  useEffect(() => {
    async function open() {
      await whenStoreIsReady();
      const params = await dispatch(prepareScreen(search));
      await beforeScreen?.();
      // What leads from screen to screen may be a link.
      appsFlyerInitSdk();
      // Comes last, because setting the state mounts the navigator, and the screen should find
      // everything above done when it is first drawn.
      setState(inFront(name, params));
    }
    if (screens[name]) open().catch((error) => setFailure(error.message ?? String(error)));
  }, [dispatch]);

  if (state) {
    const Navigator = state.routes[0]?.name === 'TabBarScreen' ? TabNavigator : IntroNavigator;
    return <Navigator initialState={state} />;
  }
  if (screens[name]) return <ThemeText>{failure}</ThemeText>;
  return (
    <ScrollView contentContainerStyle={{ padding: 20, gap: 12 }}>
      <ThemeText>{name ? `There is no screen ${name}. There are:` : 'The screens:'}</ThemeText>
      {Object.keys(screens).map((each) => (
        <ThemeText key={each} underline {...linkTo(() => location.assign(`/screens/${each}`))}>
          {each}
        </ThemeText>
      ))}
    </ScrollView>
  );
}
