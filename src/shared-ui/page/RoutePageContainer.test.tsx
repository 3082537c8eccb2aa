/*
 * Moves through the history while a page that throws for one address is mounted in the container,
 * to check which moves keep the failure message.
 */
import { act } from 'react';
import { expect, test } from 'vitest';
import { currentHistory } from '#src/core/routing/history.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { RoutePageContainer } from './RoutePageContainer.tsx';

/**
 * Raised before Page throws, so failed attempts count too. React may try a failing component more
 * than once, hence the comparison with an earlier count.
 */
let draws = 0;

function Page() {
  const path = useLocationValue(({ pathname }) => pathname);
  draws++;
  if (path.startsWith('/reports/broken')) throw new Error('broken');
  return path;
}

test('the message about a failed page stays under a drawer, and ends when another page is opened', () => {
  currentHistory().replace('/reports/broken');
  const { container } = renderInTest(
    <RoutePageContainer>
      <Page />
    </RoutePageContainer>,
  );
  const go = (address: string) => act(() => currentHistory().push(address));
  expect(container.textContent).toContain('Something went wrong');
  const before = draws;
  // This path would throw again and show the same message, so only the count proves that Page
  // wasn't tried.
  go('/reports/broken/drawer/clients/7');
  expect(container.textContent).toContain('Something went wrong');
  expect(draws).toBe(before);
  go('/reports/sales');
  expect(container.textContent).toBe('/reports/sales');
});
