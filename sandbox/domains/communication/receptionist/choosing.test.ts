/*
 * Checks how typed text is matched to what was offered, with plain objects and a fixed day instead
 * of a world. The first table covers text that picks one of the options, the second text that
 * names a day or time beyond them. In both, undefined means that the text leaves doubt and nothing
 * may be chosen.
 */
import { expect, test } from 'vitest';
import { choiceInstead, optionIn } from './choosing.ts';

const offered = (type: string, ...labels: string[]) => ({
  type,
  options: labels.map((label) => ({ id: label, label })),
});
const CANCEL = offered('confirmation', 'Yes, cancel it');
/**
 * Two Thursdays are offered, so “Thursday” fits both and picks neither, while “the 26th” fits one.
 */
const DAYS = offered('date_selection', 'Thursday 19 March', 'Friday 20 March', 'Thursday 26 March');
const TIMES = offered('slot_selection', '09:00', '10:30', '15:00');
const VISITS = offered(
  'slot_selection',
  'Ann, Friday, 20 March 2026 at 4:00 pm',
  'Ann, Monday, 23 March 2026 at 4:00 pm',
);

test.each([
  [CANCEL, 'Yes', 'Yes, cancel it'],
  [CANCEL, 'yes please, go ahead', 'Yes, cancel it'],
  [CANCEL, 'Yes, but only the colour', undefined],
  [CANCEL, 'What does it cost?', undefined],
  [offered('confirmation', 'Move it', 'Cancel it'), 'Yes', undefined],
  [offered('confirmation', 'Move it', 'Cancel it'), 'cancel it', 'Cancel it'],
  [DAYS, 'Friday please', 'Friday 20 March'],
  [DAYS, 'Friday at 10', 'Friday 20 March'],
  [DAYS, 'Thursday', undefined],
  [DAYS, 'the 26th', 'Thursday 26 March'],
  [DAYS, 'Not Friday', undefined],
  [CANCEL, '👍🏽', 'Yes, cancel it'],
  [VISITS, 'the Monday one', 'Ann, Monday, 23 March 2026 at 4:00 pm'],
  [TIMES, '10.30 works', '10:30'],
  [TIMES, '3pm', '15:00'],
  [TIMES, 'the first one', '09:00'],
  [TIMES, 'Is 11 possible?', undefined],
])('%o, “%s”: %s', (question, text, chosen) => expect(optionIn(question, text)?.label).toBe(chosen));

/**
 * The ids matter here, because a new choice is made by replacing the end of the first one: 32400
 * is 9 × 3600 for 09:00, so “3pm” gives 15 × 3600 = 54000. The visit's id has no time part to
 * replace.
 */
const STEPS = {
  day: { type: 'date_selection', options: [{ id: 'day|7|2026-03-19', label: 'Thursday 19 March' }] },
  time: { type: 'slot_selection', options: [{ id: 'as|bob|time|7|2026-03-19|32400', label: '09:00' }] },
  visit: { type: 'slot_selection', options: [{ id: 'cancel-one|7', label: 'Ann, Thursday' }] },
};

test.each([
  ['day', 'the 27th please', 'day|7|2026-03-27'],
  ['day', '12 June', 'day|7|2026-06-12'],
  ['day', 'Not the 27th', undefined],
  ['day', 'On the 27th with Jonas', undefined],
  ['time', '3pm', 'as|bob|time|7|2026-03-19|54000'],
  ['time', 'at noon', 'as|bob|time|7|2026-03-19|43200'],
  // Perhaps the second one.
  ['time', '2', undefined],
  ['visit', '3pm', undefined],
] as const)('a %s that wasn’t offered, “%s”: %s', (step, text, choice) =>
  expect(choiceInstead(STEPS[step], text, Temporal.PlainDate.from('2026-03-19'))).toBe(choice),
);
