// What people try. Nothing of it stays: each attempt is checked and put back. Only "a right ends" really changes the
// team, and undoes it.
import type { Init } from '#sandbox/laws/requests.ts';
import type { People } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import type { Request } from './Attempt.ts';
import { attemptsIn } from './attempts.ts';
import { endRight } from './endRight.ts';
import { everybodyIn } from './everybody.ts';
import { letIn } from './letIn.ts';
import { requestsAbout } from './requests.ts';
import { ALL, rightsTo } from './rightsNeeded.ts';
import { READING_RIGHTS } from './secrets.ts';

export { prepare } from './prepare.ts';

const isRead = ({ method, body }: Init) =>
  !method || /^\s*(query|\{)/.test((body as { query?: string } | undefined)?.query ?? '');

export function people(salon: Salon, random: Random): People {
  const { pick, chance } = random;
  const attempts = attemptsIn(salon);
  const { attempt } = attempts;
  const everybody = everybodyIn(salon, random, attempts);
  const { owner, limited, team, anybody, withhold } = everybody;
  const requests = requestsAbout(salon, random);

  // Whatever is sent on an ordinary day, somebody else tries first.
  salon.listeners.beforeRequest = async ({ pathname, search }, init) => {
    if (isRead(init) || /session|^\/(book-now|booked|buy|pay|confirm|tip|bank-details)\//.test(pathname))
      return;
    const request: Request = [pathname + search, { ...init, isWrite: true }];
    const wanted = await attempt(owner, request);
    const who = anybody();
    const rights = wanted.flatMap(({ table }) => rightsTo(table));
    if (who === limited) withhold([pick(rights.length ? rights : ALL)]);
    await attempt(who, request, { wanted });
  };

  return {
    actions: {
      async 'somebody looks around'() {
        const who = chance(0.5) ? pick(team.slice(-2)) : anybody();
        if (who === limited) withhold(pick(READING_RIGHTS));
        for (let count = 0; count < 50; count++) await attempt(who, requests.reading());
        return { did: 'somebody looks around' };
      },
      async 'somebody presses what isn’t theirs'() {
        const who = anybody();
        for (let count = 0; count < 25; count++) await attempt(who, requests.writing());
        return { did: 'somebody presses what isn’t theirs' };
      },
      async 'somebody lets others in'() {
        await letIn(salon, random, attempts, requests, pick(team));
        return { did: 'somebody lets others in' };
      },
      async 'a right ends'() {
        const hasEnded = await endRight(salon, random, attempts, requests, everybody);
        return hasEnded && { did: 'a right ends' };
      },
    },
    often: { 'somebody looks around': 3, 'somebody presses what isn’t theirs': 2 },
  };
}
