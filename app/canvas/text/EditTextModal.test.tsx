/*
 * Tests the text modal by playing its host. The open helper renders it with mocks for the
 * callbacks, the tests type and press, and change hands in new props as a host would in answer.
 * The mocks store nothing, so the modal's props stay as they were until a test calls change.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { EditTextModal, type EditTextModalProps } from './EditTextModal';

const placeholder = { content: 'Enter text here', defaultContent: 'Enter text here' };

function open(first: Partial<EditTextModalProps> = {}) {
  const told = {
    onApplyButtonPress: jest.fn(),
    onCancelButtonPress: jest.fn(),
    onSelectTextFrame: jest.fn(),
    updateFrameTextMap: jest.fn(),
  };
  // The overrides come last and win over the defaults. The mocks returned below are those in told,
  // so a callback passed in first would not be the one a test gets back.
  let props: EditTextModalProps = {
    visible: true,
    frameTextMap: placeholder,
    textFrameIndex: 0,
    textFramesCount: 3,
    showTextFrameSelector: true,
    ...told,
    ...first,
  };
  const { rerender } = render(<EditTextModal {...props} />);
  const change = (next: Partial<EditTextModalProps>) => {
    // Changes add up, so a later call keeps what an earlier one set. Rerendering keeps the mounted
    // modal and its state, which is what these tests are about.
    props = { ...props, ...next };
    rerender(<EditTextModal {...props} />);
  };
  return { ...told, change };
}
const input = () =>
  screen.getByTestId('card_editor.edit_text_modal.text_input') as HTMLTextAreaElement;
const type = (value: string) => fireEvent.change(input(), { target: { value } });
const press = (testID: string) => fireEvent.click(screen.getByTestId(testID));
const apply = () => press('card_editor.edit_text_modal_apply');

test('what was typed for one text is not written into the next with the same words', () => {
  const { change, onApplyButtonPress, onSelectTextFrame } = open();
  type('Samsø');
  press('text_frames.right');
  expect(onSelectTextFrame).toHaveBeenCalledWith(1, { content: 'Samsø' });
  // The words equal those the modal opened with, so the index alone tells it that another text is
  // up.
  change({ textFrameIndex: 1, frameTextMap: { ...placeholder } });
  expect(input().value).toBe('Enter text here');
  apply();
  expect(onApplyButtonPress).toHaveBeenCalledWith({ content: 'Enter text here' });
});

test('what was typed before a cancel is gone when the text is opened again', () => {
  const { change, onApplyButtonPress } = open();
  type('Samsø');
  change({ visible: false });
  change({ visible: true });
  expect(input().value).toBe('Enter text here');
  apply();
  expect(onApplyButtonPress).toHaveBeenCalledWith({ content: 'Enter text here' });
});

test('a host that keeps each change stays in step', () => {
  const { change, updateFrameTextMap, onApplyButtonPress } = open();
  type('  Sommer auf \nÆrø ');
  // Spaces at the start are dropped; the line break and the space at the end stay.
  expect(updateFrameTextMap).toHaveBeenLastCalledWith({ content: 'Sommer auf \nÆrø ' });
  change({ frameTextMap: { content: 'Sommer auf \nÆrø ' } });
  press('card_editor.edit_text_modal.clear');
  expect(updateFrameTextMap).toHaveBeenLastCalledWith({ content: '' });
  change({ frameTextMap: { content: '' } });
  expect(input().value).toBe('');
  apply();
  expect(onApplyButtonPress).toHaveBeenCalledWith({ content: '' });
});

test('the sample of a new text is a hint, and is not applied when nothing is typed', () => {
  const { onApplyButtonPress } = open({ showAsHint: true });
  // The sample is the frame's content as well, yet the field's value has to stay empty.
  expect([input().value, input().placeholder]).toEqual(['', 'Enter text here']);
  apply();
  expect(onApplyButtonPress).toHaveBeenCalledWith({ content: '' });
});

test('a title has a limit, a counter and a warning; other texts have none of them', () => {
  const limited = { frameTextMap: { content: 'Ærø' }, showTextPlacementWarning: true };
  const { change } = open({ ...limited, maxTextLength: 45, hideClear: true });
  expect(screen.getByText('3 characters / 45')).toBeTruthy();
  expect(screen.getByText('Text may not fit')).toBeTruthy();
  expect(screen.queryByText('Clear')).toBeNull();
  // The warning flag is still true here: taking away the limit is enough to hide counter and
  // warning.
  change({ maxTextLength: undefined });
  expect(screen.queryByText(/characters|fit/)).toBeNull();
});
