/*
 * Checks on one planner page and one page without columns that names go to the columns by their
 * place on the page, not by their order in the list.
 */
import type { PageRecord } from '../record/DesignStructure';
import { applyFamilyMemberNamesToPages } from './applyFamilyMemberNamesToPages';

const field = (number: string, left: number, top: number) => ({
  type: 'text' as const,
  name: `variabletext_family_planner_name_${number}`,
  left,
  top,
  width: 30,
  height: 8,
});
const makePage = (...frames: ReturnType<typeof field>[]) =>
  ({ layout: { frames }, frameTextMap: frames.map(() => ({ content: 'Name' })) }) as PageRecord;

test('names fill the columns from left to right, also where one stands a little lower', () => {
  const columns = makePage(
    field('3', 90, 10),
    field('1', 10, 11),
    field('2', 50, 10),
    field('x', 0, 0),
  );
  const other = makePage(field('x', 0, 0));
  const pages = applyFamilyMemberNamesToPages([columns, other], ['Ada', 'Ben']);
  // Two names for three columns leave the one at left 90 with a blank, and the field 'x' keeps its
  // text.
  expect(pages[0]!.frameTextMap.map(({ content }) => content)).toEqual([' ', 'Ada', 'Ben', 'Name']);
  expect(pages[1]).toBe(other);
  expect(columns.frameTextMap[1]!.content).toBe('Name');
});
