/*
 * Decides whether a person has to leave a route. The route's name picks the gate of one product,
 * and that gate is then applied to the person's status there. A name that isn't among the clients'
 * routes is treated as one of the team's.
 */
import { CONNECT_PATHS, CUSTOMER_CONNECT_ROUTES, TEAM_CONNECT_ROUTES } from '#src/communication/paths.ts';
import type { ChatStatus, ChatStatuses } from './connectFeatures.ts';

interface Gate {
  root: keyof typeof CUSTOMER_CONNECT_ROUTES | keyof typeof TEAM_CONNECT_ROUTES;
  noPermission: Gate['root'];
  paths: Readonly<Partial<Record<Gate['root'], string>>>;
}

const CUSTOMER_GATE: Gate = {
  root: 'customers_root',
  noPermission: 'customers_no_permission',
  paths: CUSTOMER_CONNECT_ROUTES,
};
const TEAM_GATE: Gate = {
  root: 'team_connect_root',
  noPermission: 'team_connect_no_permission',
  paths: TEAM_CONNECT_ROUTES,
};

/**
 * With 'no_permission' on a wide screen, 'customers_conversation' leads to the path of
 * 'customers_no_permission'; on a narrow one, to that of 'customers_root'.
 */
function pass({ root, noPermission, paths }: Gate, status: ChatStatus, routeName: string, isWide: boolean) {
  if (status === 'enabled') return undefined;
  if (status === 'unavailable') return CONNECT_PATHS.ROOT;
  // On a phone, the first panel itself says what is missing.
  const allowed = isWide ? noPermission : root;
  // Somebody who is already there gets undefined, or they would be led to the same page again.
  return routeName === allowed ? undefined : paths[allowed];
}

/** Where to lead somebody who may not open a route; undefined for everybody else. */
export const gateConnectRoute = (
  routeName: string,
  { customerChatStatus, teamChatStatus }: ChatStatuses,
  isWide: boolean,
) =>
  routeName in CUSTOMER_CONNECT_ROUTES
    ? pass(CUSTOMER_GATE, customerChatStatus, routeName, isWide)
    : pass(TEAM_GATE, teamChatStatus, routeName, isWide);
