/** Browsers scroll a focused input into view by themselves. */
export { ScrollView as KeyboardAwareScrollContainer } from 'react-native';
