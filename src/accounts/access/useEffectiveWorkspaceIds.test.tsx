/*
 * Renders a small component that prints the two ids from the hook, and compares the text for three
 * combinations of flag and address. The cases share the global store, local storage and address,
 * so each sets its own flag and address before it renders.
 */
import { Provider } from 'react-redux';
import { beforeAll, expect, test } from 'vitest';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { store } from '#src/core/store/store.ts';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { useEffectiveWorkspaceIds } from './useEffectiveWorkspaceIds.ts';

beforeAll(() => {
  // No workspace 9 is stored, so the "9 g" of the second case can only come from the component's
  // properties.
  const data = [
    { type: 'providers', id: '5', attributes: {} },
    { type: 'user-accounts', id: '1', attributes: {} },
    { type: 'workspaces', id: '5', attributes: { providerId: '5', employeeId: 'e' } },
    { type: 'workspaces', id: '7', attributes: { providerId: '7', employeeId: 'f' } },
    { type: 'employees', id: 'e', attributes: {} },
  ];
  store.dispatch(jsonApiOrmUpdate({ data }));
});

/**
 * `Object.values` follows the order in which the hook writes its properties, so the workspace's id
 * is printed before the employee's.
 */
const Ids = (wish: { workspaceId?: string; employeeId?: string }) =>
  Object.values(useEffectiveWorkspaceIds(wish)).join(' ');

test.each([
  ['the address', '1', '/?pid=7', '7 f'],
  ["the page's own wish", '1', '/', '9 g'],
  ['the current workspace, where there is one only,', '0', '/?pid=7', '5 e'],
])('%s says whom a page is about', (_, flag, address, ids) => {
  localStorage.setItem('feature$$VESKAR_FE_MULTIPLE_WORKSPACES', flag);
  redirectTo(address);
  const { container, unmount } = renderInTest(
    <Provider store={store}>
      <Ids workspaceId="9" employeeId="g" />
    </Provider>,
  );
  expect(container.textContent).toBe(ids);
  unmount();
});
