import { act, fireEvent, render, screen } from '@testing-library/react';
import { lazy } from 'react';
import { Platform, Text } from 'react-native';
import { crashReports } from '../platform/crashReports';
import { screenLayout } from './stackOptions';

afterEach(() => {
  Platform.OS = 'web';
  jest.restoreAllMocks();
});

test('a screen whose script does not arrive says so, and the others stay', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  const report = jest.spyOn(crashReports, 'captureError').mockReturnValue();
  const failure = new Error('offline');
  const Broken = lazy(() => Promise.reject(failure));
  await act(async () => {
    render(
      <>
        <Text>Another screen</Text>
        {screenLayout({ children: <Broken /> })}
      </>,
    );
  });
  expect(screen.getByText('Another screen')).toBeTruthy();
  expect(screen.getByText('Something went wrong')).toBeTruthy();
  expect(report).toHaveBeenCalledWith(failure);
});

let isBroken = false;
function Fragile() {
  if (isBroken) throw new Error('broken');
  return <Text>The screen</Text>;
}

test('a screen that failed while it was drawn can be tried again', () => {
  Platform.OS = 'ios';
  jest.spyOn(console, 'error').mockReturnValue();
  jest.spyOn(crashReports, 'captureError').mockReturnValue();
  isBroken = true;
  render(screenLayout({ children: <Fragile /> }));
  isBroken = false;
  fireEvent.click(screen.getByTestId('screen.try_again'));
  expect(screen.getByText('The screen')).toBeTruthy();
});
