/*
 * Checks two functions with plain values and renders nothing: the gate that leads people away from
 * a route by their chat status, and the props of the badge for unread messages. The gate's cases
 * run from a table, the badge's from a small helper that reduces the props to three values.
 * Gradients are compared with those in CONNECT_FEATURES, so new colours there don't break the
 * test.
 */
import { expect, test } from 'vitest';
import type { ClientChatStatus } from '#src/communication/data/access.ts';
import { getConnectBadgeProps } from '#src/communication/unread-badge/getConnectBadgeProps.ts';
import { CONNECT_FEATURES, type ChatStatus } from './connectFeatures.ts';
import { gateConnectRoute } from './connectRouteGate.ts';

const both = (customerChatStatus: ClientChatStatus, teamChatStatus: ChatStatus) => ({
  customerChatStatus,
  teamChatStatus,
});

// The last two columns are whether the screen is wide and the path expected, with undefined where
// the person may stay.
test.each([
  ['may be there', 'customers_conversation', both('enabled', 'unavailable'), true, undefined],
  [
    'at a desk',
    'customers_conversation',
    both('no_permission', 'unavailable'),
    true,
    '/messages/clients/no-permission',
  ],
  [
    'with a phone',
    'customers_conversation',
    both('no_permission', 'unavailable'),
    false,
    '/messages/clients',
  ],
  ['with a phone, there already', 'customers_root', both('no_permission', 'unavailable'), false, undefined],
  ['the team’s chat is not offered', 'team_connect_root', both('enabled', 'unavailable'), true, '/messages'],
  [
    'the team’s chat is closed to them',
    'team_connect_channel',
    both('enabled', 'no_permission'),
    false,
    '/messages/team',
  ],
])('where somebody is led who %s', (_, route, statuses, isWide, path) =>
  expect(gateConnectRoute(route, statuses, isWide)).toBe(path),
);

test('the badge counts both products, and a dot tells the second', () => {
  const look = (clients: number, team: number) => {
    const { badgeProps, secondBadgeProps } = getConnectBadgeProps(clients, team);
    return [badgeProps?.value, badgeProps?.gradientImage, secondBadgeProps?.gradientImage];
  };
  const { customer, team } = CONNECT_FEATURES;
  // Counts of 3 and 2 add up to 5, with the clients' gradient first. Without unread clients, the
  // team's gradient takes the first place and no dot is left.
  expect(look(3, 2)).toEqual([5, customer.backgroundGradient, team.backgroundGradient]);
  expect(look(0, 4)).toEqual([4, team.backgroundGradient, undefined]);
  expect(look(0, 0)).toEqual([undefined, undefined, undefined]);
});
