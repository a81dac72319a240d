/*
 * Checks that text settings survive the trip into markup and back, and that the readers cope with
 * markup of other shapes. The main table writes each text with `buildBackendTextElement` and reads
 * it with `textFrameFromElement`, so a change to one side without the other fails here. The last
 * tests look at alignment and width, which the writer works out from the frame and the page.
 */
import type { LayoutFrame, TextFrameSettings } from '../../structure/record/DesignStructure';
import { TEXT_FORMATTING } from '../formatConstants';
import { buildBackendTextElement } from './buildBackendTextElement';
import { textFrameFromElement } from './textFrameFromElement';
import { getFontSize, getLineHeight, unwrapFormattedText, wrapPlainText } from './textMarkup';

const frame: LayoutFrame = { type: 'text', left: 10, top: 20, width: 80, height: 15 };
/**
 * Holds the fields that come back with a value. `toEqual` ignores undefined ones, so
 * `defaultContent` can be left out.
 */
const settings: TextFrameSettings = {
  content: 'Summer',
  fontFamily: 'Lora-Regular',
  fontSize: 12.5,
  color: '#336699',
  lineHeight: 120,
  horizontalAlignment: 'left',
  verticalAlignment: 'bottom',
  fixedWidth: true,
  rotationAngle: 0,
  foil: false,
  hasLocationMark: false,
  textFormatting: [],
  defaultSettings: true,
};

// Each row aims at a way in which the readers could be misled: an empty line or a trailing space
// that gets lost, an entity that is decoded twice, or words that look like a style or like the
// name of the icon font.
test.each<[string, Partial<TextFrameSettings>]>([
  ['several lines, also empty ones', { content: 'One\n\nthree ' }],
  ['signs that mean something in markup', { content: '<b> "Q&A" &amp; 5 > 3' }],
  ['words that look like a style', { content: 'color: #ff0000; font-size: 99pt; awesome' }],
  ['no words', { content: '' }],
  ['a location with its pin', { content: 'Oslo, Norway', hasLocationMark: true }],
  ['bold', { textFormatting: [TEXT_FORMATTING.BOLD] }],
  [
    'everything at once',
    {
      textFormatting: [TEXT_FORMATTING.BOLD, TEXT_FORMATTING.ITALIC, TEXT_FORMATTING.UNDERLINE],
      hasLocationMark: true,
      rotationAngle: 90,
      foil: true,
      fixedWidth: false,
      birthPosterTextFields: [{ key: 'weight', value: 3500 }],
    },
  ],
])('a text is read as it was written: %s', (_name, fields) => {
  const text = { ...settings, ...fields };
  // Compares the whole object, so a setting that changes by accident fails as well as the one the
  // row is about.
  expect(textFrameFromElement(buildBackendTextElement(frame, text))).toEqual(text);
});

test('a font or a colour can’t become markup', () => {
  // The quote and angle brackets would end the style attribute if they were not escaped, and the
  // rest would become a tag of its own.
  const markup = wrapPlainText('Hi', { fontFamily: 'Lora"><img>', color: '"><img>' });
  expect(markup).not.toContain('<img>');
  expect(unwrapFormattedText(markup)).toBe('Hi');
});

test('lines of other systems are lines too', () => {
  // Two characters make one line break here, so there must be no empty line between the words.
  const markup = wrapPlainText('One\r\ntwo', {});
  expect(unwrapFormattedText(markup)).toBe('One\ntwo');
});

test.each([
  ['line-height: 1.5;', 1],
  ['line-height: 130%;', 130],
  ['line-height: normal;', null],
  ['color: #000;', null],
])('the line height of "%s" is %s', (style, height) => {
  expect(getLineHeight(`<p style="${style}">x</p>`)).toBe(height);
});

test('markup without paragraphs says nothing', () => {
  // Lines are looked for inside `<p>` elements, so bare text yields none.
  expect(unwrapFormattedText('Just text')).toBe('');
  // A size has to be a number of points; a keyword gives null.
  expect(getFontSize('<p style="font-size: large;">x</p>')).toBeNull();
});

test('a text on its side is aligned along its frame', () => {
  // For a text on its side, the frame's vertical alignment decides `text-align`: top becomes left
  // at 90 degrees, and bottom becomes right at 270.
  const turned = { ...settings, rotationAngle: 90, verticalAlignment: 'top' };
  expect(buildBackendTextElement(frame, turned).v).toContain('text-align: left');
  const other = { ...settings, rotationAngle: 270, verticalAlignment: 'bottom' };
  expect(buildBackendTextElement(frame, other).v).toContain('text-align: right');
});

test('a centred text that follows its words gets the printable width', () => {
  // With the bleed the page is 94 + 2 × 3 = 100 wide. A frame of 60 at 20 has its middle at 50,
  // the middle of the page, while one of 80 at 12 has it at 52 and keeps its own box.
  const page = { visible_width: 94, visible_height: 90, bleed: 3, printSafetyMargin: 1 };
  const centred = { ...frame, left: 20, width: 60 };
  const text = { ...settings, fixedWidth: false };
  expect(buildBackendTextElement(centred, text, page)).toMatchObject({ w: 86, x: 5 });
  expect(buildBackendTextElement({ ...frame, left: 12 }, text, page)).toMatchObject({
    w: 80,
    x: 12,
  });
  // The same centred frame keeps its width and place when `fixedWidth` is set.
  expect(buildBackendTextElement(centred, settings, page)).toMatchObject({ w: 60, x: 20 });
});
