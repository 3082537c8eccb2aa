// Clients book online, pay or confirm what the salon asks of them, and cancel, and the team drags visits to other times
// and colleagues, while the rules for all of that change.
import { deskOf } from '#sandbox/laws/desk.ts';
import type { People } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { changingRules } from './changingRules.ts';
import { comingOrNot } from './comingOrNot.ts';
import { droppingVisits } from './droppingVisits.ts';

export const people = (salon: Salon, random: Random): People => ({
  actions: {
    ...changingRules(salon, random),
    ...comingOrNot(salon, random, deskOf(salon, random)),
    ...droppingVisits(salon, random, deskOf(salon, random)),
  },
  often: {
    'a booking is dropped': 5,
    'booked online': 6,
    'asked and confirmed': 6,
    'canceled online': 2,
    'canceled at the desk': 3,
  },
});
