// People plan ahead: visits that repeat, and times that nobody can book.
import { deskOf } from '#sandbox/laws/desk.ts';
import type { People } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { blockingTimes } from './blockingTimes.ts';
import { repeatingVisits } from './repeatingVisits.ts';

/**
 * One desk is made here and shared by both sets of actions. The sets are spread into one object,
 * so a name used in both would keep only the action from `blockingTimes`. The keys under `often`
 * repeat action names letter for letter and must be renamed together with them.
 */
export function people(salon: Salon, random: Random): People {
  const desk = deskOf(salon, random);
  return {
    actions: { ...repeatingVisits(salon, random, desk), ...blockingTimes(salon, random, desk) },
    often: {
      'a series is booked': 3,
      'a series is changed in the drawer': 4,
      'a series is dropped on another day': 3,
      'time is blocked': 2,
      'a blocked time is changed': 5,
    },
  };
}
