import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { CLIENTS_PATHS } from '#src/clients/paths.ts';
import { MARKETING_PATHS, ONLINE_BOOKING_PATHS } from '#src/marketing/paths.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';

/** The quick action that opens a section. */
export const ROUTE_ACTION_IDS: Readonly<Record<string, string>> = {
  [CATALOG_PATHS.ROOT]: 'GO_TO_CATALOG',
  [TEAM_PATHS.ROOT]: 'GO_TO_TEAM',
  [CLIENTS_PATHS.ROOT]: 'GO_TO_CLIENTS',
  [ADD_ONS_PATHS.ROOT]: 'GO_TO_ADD_ONS',
  [ONLINE_BOOKING_PATHS.ROOT]: 'GO_TO_ONLINE_BOOKING',
  [MARKETING_PATHS.ROOT]: 'GO_TO_MARKETING',
};
