import { Platform } from 'react-native';

/**
 * Test id and spoken name of a control. Automation on Android finds things by their label, so
 * many callers give the test id there too; in the browser the text that one sees is the name.
 */
export const namesOf = (testID?: string | null, accessibilityLabel?: string | null) => ({
  testID: testID ?? undefined,
  accessibilityLabel:
    Platform.OS === 'web' && accessibilityLabel === testID
      ? undefined
      : (accessibilityLabel ?? undefined),
});

/** The same for parts whose label on Android is always their test id; `name` is for the others. */
export const testNames = (testID?: string | null, name?: string) =>
  testID
    ? { testID, ...(Platform.OS === 'android' ? { accessibilityLabel: testID } : labelOf(name)) }
    : {};

const labelOf = (name?: string) => (name ? { accessibilityLabel: name } : undefined);
