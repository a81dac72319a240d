/*
 * Tests what is seen when a screen breaks, through `screenLayout` rather than the boundary itself.
 * Three failures are played: a script that doesn't load, an error while drawing, and scripts that
 * fail while offline. The console and the crash reports are silenced in each test, and `afterEach`
 * puts them and the platform back.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Platform, Text } from 'react-native';
import { lazy } from '../common/lazy';
import { crashReports } from '../platform/crashReports';
import { screenLayout } from './stackOptions';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // These screens stand outside a real navigator, so the real hook would have no focus to read.
  useIsFocused: () => true,
}));

afterEach(() => {
  Platform.OS = 'web';
  jest.restoreAllMocks();
});

test('a screen whose script does not arrive says so, and can be tried again; the others stay', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  const report = jest.spyOn(crashReports, 'captureError').mockReturnValue();
  const failure = new Error('offline');
  const load = jest.fn(async () => ({ default: () => <Text>The screen</Text> }));
  // Only the first call fails. The second falls through to the implementation above, so the screen
  // appears only if trying again really loads anew.
  load.mockRejectedValueOnce(failure);
  const Late = lazy(load);
  await act(async () => {
    render(
      <>
        <Text>Another screen</Text>
        {screenLayout({ children: <Late /> })}
      </>,
    );
  });
  expect(screen.getByText('Another screen')).toBeTruthy();
  expect(screen.getByText('Something went wrong')).toBeTruthy();
  expect(screen.getByText('Error: offline')).toBeTruthy();
  expect(report).toHaveBeenCalledWith(failure, expect.anything());
  await act(async () => {
    fireEvent.click(screen.getByText('Try again'));
  });
  expect(screen.getByText('The screen')).toBeTruthy();
});

/**
 * Read at each drawing, so the test can mend the component between two clicks.
 */
let isBroken = false;
function Fragile() {
  if (isBroken) throw new Error('broken');
  return <Text>The screen</Text>;
}

test('a screen that failed while it was drawn can be left, and tried again', () => {
  Platform.OS = 'ios';
  jest.spyOn(console, 'error').mockReturnValue();
  jest.spyOn(crashReports, 'captureError').mockReturnValue();
  isBroken = true;
  // The way back is drawn only if `canGoBack` says yes. As `goBack` is a mock, nothing is really
  // left, and the message is still there to try again from.
  const navigation = { canGoBack: () => true, goBack: jest.fn() };
  render(
    <NavigationContext.Provider value={navigation as never}>
      {screenLayout({ children: <Fragile /> })}
    </NavigationContext.Provider>,
  );
  fireEvent.click(screen.getByText('Back'));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  isBroken = false;
  fireEvent.click(screen.getByTestId('screen.try_again'));
  expect(screen.getByText('The screen')).toBeTruthy();
});

test('a part whose script does not arrive waits for the connection, and leaves its screen alone', async () => {
  const connection = jest.spyOn(navigator, 'onLine', 'get');
  const connect = (isOnline: boolean) =>
    act(async () => {
      connection.mockReturnValue(isOnline);
      window.dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
    });
  // Must come before the failure, because the boundary looks at the connection when it catches the
  // error.
  await connect(false);
  jest.spyOn(console, 'error').mockReturnValue();
  jest.spyOn(crashReports, 'captureError').mockReturnValue();
  const load = (text: string) =>
    jest
      .fn(async () => ({ default: () => <Text>{text}</Text> }))
      .mockRejectedValueOnce(new Error('offline'));
  const Part = lazy(load('The part'));
  const LateScreen = lazy(load('A late screen'), () => null);
  await act(async () => {
    render(
      <>
        {screenLayout({
          children: (
            <>
              <Text>The screen</Text>
              <Part />
            </>
          ),
        })}
        {screenLayout({ children: <LateScreen /> })}
      </>,
    );
  });
  expect(screen.getByText('The screen')).toBeTruthy();
  expect(screen.queryByText('The part')).toBeNull();
  // `getByText` fails on two matches, so exactly one boundary shows this: the late screen's. The
  // part failed without replacing the text beside it.
  expect(screen.getByText('No Internet Connection')).toBeTruthy();
  // Nobody clicks here; the `online` event alone has to bring both back.
  await connect(true);
  expect(screen.getByText('The part')).toBeTruthy();
  expect(screen.getByText('A late screen')).toBeTruthy();
});
