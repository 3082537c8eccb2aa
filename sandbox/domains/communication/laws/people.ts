// What people tell a salon, and what makes it write to them.
import type { People } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { crowdOf } from './crowd.ts';
import { changeRecords } from './records.ts';
import { setMessages } from './settings.ts';
import { talk } from './talks.ts';
import { changeVisits } from './visits.ts';
import { waitForTimes } from './waiting.ts';

export { prepare } from './prepare.ts';

/**
 * Gathers five groups of actions in one object; if two groups used the same name, the later one
 * would win. Beside them, often gives numbers to some of the things that happen.
 */
export function people(salon: Salon, random: Random): People {
  // Both start empty with each call. They have to be there before anybody asks who a client is
  // now: heirOf looks into heirs at once and would fail without it.
  Object.assign(salon.known, { heirs: new Map(), unsubscribed: new Set() });
  // One crowd is shared by all five groups, so they draw on the same random source.
  const crowd = crowdOf(salon, random);
  return {
    actions: {
      ...changeVisits(salon, crowd),
      ...setMessages(salon, crowd),
      ...changeRecords(salon, crowd),
      ...talk(salon, crowd),
      ...waitForTimes(salon, crowd),
    },
    often: {
      'a client books at the desk': 6,
      'a client books online': 6,
      'a client pays the deposit they are asked for': 3,
      'a client chats with the assistant': 3,
      'a client calls': 3,
      'a client joins the waitlist': 3,
      'who is told of a free time calls the desk': 3,
      'somebody cancels for whose time others wait': 3,
      'a held time gets its name': 2,
      'the salon changes what it asks for ahead': 2,
      'an address is corrected': 2,
      'a client cancels by the link': 2,
      'a client asks on the page of their visit': 2,
      'the team writes to a client': 2,
    },
  };
}
