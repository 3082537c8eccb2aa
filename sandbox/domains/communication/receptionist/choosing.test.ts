import { expect, test } from 'vitest';
import { optionIn } from './choosing.ts';

const offered = (type: string, ...labels: string[]) => ({
  type,
  options: labels.map((label) => ({ id: label, label })),
});
const CANCEL = offered('confirmation', 'Yes, cancel it');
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
