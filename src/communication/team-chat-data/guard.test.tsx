/*
 * Renders a tiny view behind the guard in each of the three connection states and compares the
 * text that reaches the page, then checks the wrapper's display name and its failure without a
 * provider.
 */
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { TeamChatConnectionProvider } from './TeamChatConnection.tsx';
import { withTeamChatGuard } from './withTeamChatGuard.tsx';

const Channel = () => <p>Hello</p>;
const Guarded = withTeamChatGuard(Channel);

// The anchored patterns allow no other text, so the empty one fails if anything is written while
// connecting.
test.each([
  ['connecting', /^$/],
  ['connected', /^Hello$/],
  ['disconnected', /Team Connect is disconnected.*Reconnect/],
] as const)('while %s a view of the chat reads %s', (status, words) => {
  const { container } = renderInTest(
    <TeamChatConnectionProvider status={status} reconnect={() => Promise.resolve()}>
      <Guarded />
    </TeamChatConnectionProvider>,
  );
  expect(container.textContent).toMatch(words);
});

test('it has a name to be found by, and needs a connection above it', () => {
  // React logs errors thrown while rendering, so the console is silenced for the throw expected
  // below.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(Guarded.displayName).toBe('withTeamChatGuard(Channel)');
  expect(() => renderInTest(<Guarded />)).toThrow(
    'useTeamChatConnection must be used within TeamChatConnectionProvider',
  );
});
