/*
 * Drives a fresh world and its clock directly to check which codes the hourly limit counts, and
 * how an emailed code is titled.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
import { sendCode, spendCode } from './oneTimeCodes.ts';

test('neither codes that were used nor those that a stranger asks for keep a person out', () => {
  const world = new World('test');
  const owner = world.person('owner')!;
  world.tables.otpFlows.add({ id: 'by number', accountId: owner.id });
  const ask = (flowId: string) => {
    // A minute outlasts the 30-second resend wait, so `TOO_EARLY` can't occur, and all 14 requests
    // still fall within one hour.
    world.clock.advance(Temporal.Duration.from('PT1M'));
    return sendCode(world, owner, flowId, 'SMS');
  };

  for (let time = 0; time < 7; time++) {
    expect(ask(`run ${time}`)).toBe('SENT');
    spendCode(world, `run ${time}`);
  }
  const byStranger = Array.from({ length: 6 }, () => ask('by number'));
  expect(byStranger).toEqual([...Array<string>(5).fill('SENT'), 'TOO_MANY_REQUESTS']);
  // Five unused codes by number are open now, but this flow has no row in `otpFlows`, so they
  // don't count.
  expect(ask('run 8')).toBe('SENT');
});

test('an email with a code says in its subject what it is', () => {
  const world = new World('test');
  sendCode(world, world.person('owner')!, 'run', 'EMAIL');
  expect(world.outbox.at(-1)).toMatchObject({ subject: 'Your verification code' });
});
