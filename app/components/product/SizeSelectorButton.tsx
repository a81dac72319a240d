/*
 * Hands its props to OptionSelectorButton with the title and test id set after the spread, so that
 * these two win.
 */
import { OptionSelectorButton, type OptionSelectorButtonProps } from './OptionSelectorButton';

export const SizeSelectorButton = (props: Omit<OptionSelectorButtonProps, 'title' | 'testID'>) => (
  <OptionSelectorButton {...props} title="editor.size" testID="view_design_family.size" />
);
