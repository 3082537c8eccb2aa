// People at work: who comes and goes, when they work, what they earn, and who pays them.
import type { People } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { clocking } from './clocking.ts';
import { comingAndGoing } from './comingAndGoing.ts';
import { crewOf } from './crew.ts';
import { paying } from './paying.ts';
import { planning } from './planning.ts';
import { selling } from './selling.ts';
import { agreeing } from './terms.ts';

/**
 * One crew is shared by all the groups of actions. They are merged into one object, so a name used
 * twice would keep only the later action. The names under daily and often refer to these actions,
 * as 'pay run' does to the one in paying, and must be changed together with them.
 */
export function people(salon: Salon, random: Random): People {
  const crew = crewOf(salon, random);
  return {
    actions: {
      ...comingAndGoing(crew),
      ...planning(crew),
      ...clocking(crew),
      ...agreeing(crew),
      ...paying(crew),
      ...selling(crew),
    },
    daily: { 'pay day': '21:45' },
    often: {
      'clocked in': 14,
      'clocked out': 14,
      break: 5,
      'work sold': 12,
      'hours entered': 5,
      'hours corrected': 2,
      'pay run': 2,
      'another shift for a day': 2,
      'time off': 2,
      left: 2,
      hired: 3,
    },
  };
}
