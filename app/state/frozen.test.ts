// Relies on strict mode, where writing to a frozen property throws a TypeError.
test('changing a frozen record throws instead of passing unnoticed', () => {
  const record: { size: number } = Object.freeze({ size: 1 });
  expect(() => {
    record.size = 2;
  }).toThrow(TypeError);
});
