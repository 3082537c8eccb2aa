import { everyMinute } from '#sandbox/world/everyMinute.ts';
import { clockByPlan } from './clockByPlan.ts';
import { clockOutLeftEarly } from './leftEarly.ts';

/** Clocks people in and out automatically, if the business or the person wants that. */
export const keepClocking = everyMinute((world, span) => {
  clockByPlan(world, span);
  clockOutLeftEarly(world, span.until);
});
