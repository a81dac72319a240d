/** What the text styling panel shows under its buttons. */
export enum TextEditorMode {
  empty,
  font,
  size,
  color,
}
