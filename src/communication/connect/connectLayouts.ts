/*
 * Joins the route names, paths and layouts of both products into one flat list, clients first, so
 * that a router can go through them without knowing the products.
 */
import { CLIENT_LAYOUTS } from '#src/communication/conversations/clientLayouts.ts';
import { CUSTOMER_CONNECT_ROUTES, TEAM_CONNECT_ROUTES } from '#src/communication/paths.ts';
import { TEAM_LAYOUTS } from '#src/communication/team-chat/teamLayouts.ts';
import type { ConnectLayouts } from './ConnectLayout.tsx';

interface ConnectRoute {
  name: string;
  path: string;
  layouts: ConnectLayouts[string];
}

/**
 * Object.keys returns plain strings, hence the cast. The name is the key that finds both the path
 * and the layout.
 */
const routesOf = <RouteName extends string>(
  paths: Readonly<Record<RouteName, string>>,
  layouts: ConnectLayouts<RouteName>,
): ConnectRoute[] =>
  (Object.keys(paths) as RouteName[]).map((name) => ({ name, path: paths[name], layouts: layouts[name] }));

/** All addresses of Connect. */
export const CONNECT_ROUTES: readonly ConnectRoute[] = [
  ...routesOf(CUSTOMER_CONNECT_ROUTES, CLIENT_LAYOUTS),
  ...routesOf(TEAM_CONNECT_ROUTES, TEAM_LAYOUTS),
];
