/*
 * Renders modals into a DOM and checks what their surroundings do to them: a navigator that covers
 * their screen, the button that opened them, a list around them. Two small components hold the
 * state that has to outlive a closed modal. The other tests read the page directly after a render,
 * so what they check must be there without waiting.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { Button, FlatList, Text, TextInput } from 'react-native';
import { Modal } from './Modal';

/**
 * The text is held here, outside the modal, so it survives while the modal's content is out of the
 * page. Without `visible` the modal counts as wanted from the start.
 */
function Letter() {
  const [text, setText] = useState('');
  return (
    <Modal>
      <TextInput aria-label="letter" value={text} onChangeText={setText} />
    </Modal>
  );
}

/**
 * The step goes from '' to 'asking' to 'asked' and back to ''. The first button is disabled only
 * during 'asking', so it can take the focus again by the time the modal closes.
 */
function Asking() {
  const [step, setStep] = useState('');
  return (
    <>
      <Button title="Ask" disabled={step === 'asking'} onPress={() => setStep('asking')} />
      <Button title="Answer" onPress={() => setStep('asked')} />
      <Modal visible={step === 'asked'} onRequestClose={() => setStep('')}>
        <Button title="Close" onPress={() => setStep('')} />
      </Modal>
    </>
  );
}

test('a link opens a screen, not one below a sheet; what was typed is there on the way back', async () => {
  const Stack = createNativeStackNavigator();
  const app = createNavigationContainerRef<{ Other: undefined }>();
  render(
    <NavigationContainer ref={app}>
      <Stack.Navigator>
        <Stack.Screen name="Letter" component={Letter} />
        <Stack.Screen name="Other">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  fireEvent.change(screen.getByLabelText('letter'), { target: { value: 'Dear Anna' } });
  await act(async () => app.navigate('Other'));
  // The screen below stays mounted in the stack and still wants its modal, so the modal itself
  // must have hidden.
  expect(screen.queryByLabelText('letter')).toBeNull();
  await act(async () => app.goBack());
  expect(screen.getByLabelText('letter')).toHaveProperty('value', 'Dear Anna');
});

test('the focus comes back to a button that waited for what it opened', async () => {
  render(
    <NavigationContainer>
      <Asking />
    </NavigationContainer>,
  );
  const ask = screen.getByRole('button', { name: 'Ask' });
  ask.focus();
  fireEvent.click(ask);
  ask.blur(); // as browsers do with what is disabled
  fireEvent.click(screen.getByText('Answer'));
  fireEvent.click(await screen.findByText('Close'));
  // Focus need not return in the same tick as the press on "Close", hence the waiting.
  await waitFor(() => expect(document.activeElement).toBe(ask));
});

test('a list in a sheet scrolls, also when a row of another list opened it', () => {
  const row = () => <Text>row</Text>;
  render(
    <NavigationContainer>
      <FlatList
        data={[1]}
        renderItem={() => (
          <Modal>
            <FlatList testID="list" data={[1]} renderItem={row} />
          </Modal>
        )}
      />
    </NavigationContainer>,
  );
  // A virtualized list inside another of the same direction draws a plain view that doesn't
  // scroll; 'auto' shows that the inner one kept its own scrolling.
  expect(getComputedStyle(screen.getByTestId('list')).overflowY).toBe('auto');
});

test('what slides in is a dialog with a name at once', () => {
  render(
    <NavigationContainer>
      <Modal animationType="slide">
        <Text>Get started!</Text>
      </Modal>
    </NavigationContainer>,
  );
  // No `aria-label` is given, so the name has to come from the text inside.
  expect(screen.getByRole('dialog', { name: 'Get started!' })).toBeTruthy();
});

test('a dialog that was never opened leaves nothing in the page', () => {
  const { container, rerender } = render(<Modal visible={false} />);
  expect([...document.body.children]).toEqual([container]);
  rerender(<Modal visible />);
  expect(document.body.children.length).toBeGreaterThan(1);
});
