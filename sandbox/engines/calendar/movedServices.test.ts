/*
 * Checks which services count as moved apart from their visit, each time against a cut from 600 to
 * 645 and a dry from 645 to 675.
 */
import { expect, test } from 'vitest';
import { movedServices } from './movedServices.ts';

/** `cut 600 45` is a cut at 10:00 that takes 45 minutes. */
const visit = (text: string) =>
  text.split(', ').map((service) => {
    const [id, start, minutes] = service.split(' ');
    // Length and start both stay in minutes, despite the field names, so 600 + 45 meets the dry at
    // 645.
    const main = {
      type: 'SERVICING',
      durationInSeconds: Number(minutes),
      isMainServicingTime: true,
    } as const;
    return { id: id!, start: Number(start), locationId: 'here', segments: [main] };
  });

// Another day is a start past 1440: 2325 is 885 one day later. A dry at 660 directly follows a cut
// of 60 minutes, so it isn't listed.
test.each([
  ['the second of two goes to the afternoon', 'cut 600 45, dry 885 30', true, ['dry']],
  ['and to another day', 'cut 600 45, dry 2325 30', true, ['dry']],
  ['the first one comes earlier', 'cut 500 45, dry 645 30', true, ['cut']],
  ['the whole visit moves', 'cut 660 45, dry 705 30', true, []],
  ['it moves, and the first one takes longer', 'cut 660 60, dry 720 30', true, []],
  ['both move, but not together', 'cut 660 45, dry 900 30', true, ['cut', 'dry']],
  ['the first one takes longer', 'cut 600 60, dry 660 30', false, []],
  ['another service comes first', 'trim 585 15, cut 600 45, dry 645 30', true, []],
  ['another service comes last', 'cut 600 45, dry 645 30, trim 675 15', false, []],
])('%s', (_, after, isMoved, services) => {
  expect(movedServices(visit('cut 600 45, dry 645 30'), visit(after))).toEqual({ isMoved, services });
});
