// What a salon tells people.
import { lawsOf } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { lawsOfAdvertising } from './lawsOfAdvertising.ts';
import { lawsOfLinks } from './lawsOfLinks.ts';
import { lawsOfReminders } from './lawsOfReminders.ts';
import { lawsOfTalks } from './lawsOfTalks.ts';
import { lawsOfVisits } from './lawsOfVisits.ts';
import { lawsOfWaiting } from './lawsOfWaiting.ts';
import { lawsOfWording } from './lawsOfWording.ts';
import { readingOf } from './reading.ts';

export const GUESTS = ['checkout'];

export function laws(salon: Salon) {
  // One reading is shared by all groups, so that they judge the same state and any list it keeps
  // between checks is common to them.
  const reading = readingOf(salon);
  const groups = [
    lawsOfVisits,
    lawsOfTalks,
    lawsOfLinks,
    lawsOfWording,
    lawsOfReminders,
    lawsOfAdvertising,
    lawsOfWaiting,
  ].map((group) => group(salon, reading));
  // The groups' laws are merged by their names. If two groups used the same sentence, the later
  // one would silently replace the earlier, so each name has to be unique across them.
  return lawsOf({
    look: reading.look,
    compare: reading.compare,
    always: Object.assign({}, ...groups.map(({ always }) => always)),
    evenings: Object.assign({}, ...groups.map(({ evenings }) => evenings)),
  });
}
