/**
 * Test id and spoken name of a control. A test id is never spoken: where the words inside say it all,
 * there is no other name.
 */
export function namesOf(testID?: string | null, accessibilityLabel?: string | null) {
  const isSaid = accessibilityLabel && accessibilityLabel !== testID;
  return { testID: testID ?? undefined, ...(isSaid && { accessibilityLabel }) };
}
