import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { TextInput } from 'react-native';
import { Modal } from './Modal';

function Letter() {
  const [text, setText] = useState('');
  return (
    <Modal>
      <TextInput aria-label="letter" value={text} onChangeText={setText} />
    </Modal>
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
  expect(screen.queryByLabelText('letter')).toBeNull();
  await act(async () => app.goBack());
  expect(screen.getByLabelText('letter')).toHaveProperty('value', 'Dear Anna');
});
