/*
 * Finds the drawer that a list's cell links to and builds its address. One function looks the
 * target up in a map of address builders; the other drops an address that no registered route
 * matches.
 */
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { packageDrawerUrl } from '#src/catalog/paths.ts';
import { invoiceUrlBuilder } from '#src/checkout/paths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { drawerUrl, getDrawerSuffixPath } from '#src/core/routing/drawerPath.ts';
import { matchRoute } from '#src/core/routing/matchRoute.ts';

/**
 * Keyed by `unknown`, so a null or unfamiliar target can be looked up too and simply finds no
 * builder.
 */
const DRAWERS = new Map<unknown, (id: string) => string>([
  ['CUSTOMER_DRAWER', (customerId) => drawerUrl('/clients/:customerId', { customerId })],
  ['INVOICE_DRAWER', invoiceUrlBuilder],
  ['APPOINTMENT_DRAWER', (bookingId) => APPOINTMENT_DRAWER_PATHS.viewUrl(window.location, bookingId)],
  ['TEAM_MEMBER_DRAWER', (employeeId) => drawerUrl('/team-member/:employeeId', { employeeId })],
  ['PACKAGE_DRAWER', packageDrawerUrl],
]);

interface Linked {
  interlink?: { id?: string | null; target?: string | null } | null;
}

/** The address of the drawer behind a list's cell, over the current page. */
export function getSalesInterlinkUrl({ interlink }: Linked): { url?: string } {
  const url = interlink?.id && DRAWERS.get(interlink.target)?.(interlink.id);
  // An empty object instead of an undefined `url` lets callers spread the result.
  return url ? { url } : {};
}

/** A drawer's address, if an area has signed that drawer in. */
export function ifOffered(url: string | undefined) {
  // The query is cut off first, because routes are matched by path alone.
  const path = `/${getDrawerSuffixPath(url?.split('?')[0] ?? '')}`;
  return url && matchRoute(moduleRegistry.getRoutes(), path) ? url : undefined;
}
