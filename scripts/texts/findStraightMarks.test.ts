/*
 * Feeds small sources to findStraightMarks and compares the lines of its faults. Marks in tags and
 * styles give none.
 */
import { expect, test } from 'vitest';
import { findStraightMarks } from './findStraightMarks.ts';

test.each([
  [`say('It's late')`.replace("'s", "\\'s"), [1]],
  [`const refuse = (name) => \`"\${name}" is taken.\``, [1]],
  ['export default `\n  Please complete $1 | Bitte ausfüllen\n  Please sign "$1" | Bitte „$1“`', [3]],
  [`say('It’s “late”')`, []],
  ['page(`<p class="note">Closed</p>`)', []],
  [`const STYLE = \`\n  p { content: "x" }\n\``, []],
])('%s', (source, lines) => {
  // A fault starts with file:line, so part 1 is the line.
  const places = findStraightMarks('words.ts', source).map((fault) => Number(fault.split(':')[1]));
  expect(places).toEqual(lines);
});
