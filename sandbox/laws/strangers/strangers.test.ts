// A stranger knows a client's name and number, or was forwarded a mail to her. He learns and changes nothing of hers.
// STRANGERS=1000-1099 npx vitest run strangers tries other days.
import { expect, test } from 'vitest';
import { findLeak, planOf, shorten } from './play.ts';

/** On these days he comes far. */
const SAME_SEEDS = [2, 6, 13, 18, 27, 30];

const [first = 0, last = first] = (process.env.STRANGERS ?? '').split('-').map(Number);
const seeds = first ? Array.from({ length: last - first + 1 }, (_, at) => first + at) : SAME_SEEDS;

test.each(seeds)(
  'whatever a stranger tries, he learns and changes nothing of a client’s (%i)',
  async (seed) => {
    const plan = planOf(seed);
    const leak = await findLeak(plan);
    expect(leak && (await shorten(plan, leak))).toBeUndefined();
  },
);
