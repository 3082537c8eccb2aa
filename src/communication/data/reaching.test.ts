// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { connectGraphqlClient } from './connectGraphqlClient.ts';
import { isReachable } from './customers.ts';
import { useTypingIndicator } from './typing.ts';

// Fake timers would otherwise stay on for the tests that follow.
afterEach(() => vi.useRealTimers());

// Each row gives the client's address, whether mail and text messages can go out, and the expected
// answer.
test.each([
  ['with neither channel everybody counts as reachable', null, false, false, true],
  ['an address is missing where mails can go out', null, true, true, false],
  ['and where only texts can', null, false, true, false],
  ['who has one can be reached', 'ada@mail.example', true, false, true],
])('%s', (_, address, email, sms, reachable) =>
  expect(isReachable({ email: address }, { email, sms })).toBe(reachable),
);

test('the client hears every two seconds that somebody types, and nothing once that is elsewhere', () => {
  vi.useFakeTimers();
  const told: unknown[] = [];
  // Records the conversation of each notice in place of sending it.
  vi.spyOn(connectGraphqlClient, 'mutation').mockImplementation((_, variables) => {
    told.push((variables as { input: { conversationId: string } }).input.conversationId);
    return { toPromise: async () => ({}) } as never;
  });
  const { result, again } = callHook(() => useTypingIndicator('5'));
  // Ten letters within one second: the first sends a notice at once, the others are held back by
  // the pause.
  for (let letter = 0; letter < 10; letter++) {
    result.current.indicateTyping();
    vi.advanceTimersByTime(100);
  }
  expect(told).toEqual(['5']);
  // Now two seconds have passed since the first notice, so the one held back goes out.
  vi.advanceTimersByTime(1000);
  expect(told).toEqual(['5', '5']);
  result.current.indicateTyping();
  // Another conversation brings a new limiter, and the old one is aborted with its waiting notice.
  // Five seconds later there is still nothing new.
  again(() => useTypingIndicator('7'));
  vi.advanceTimersByTime(5000);
  expect(told).toEqual(['5', '5']);
});
