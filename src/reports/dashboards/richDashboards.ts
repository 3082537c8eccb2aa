import { DASHBOARD_ID } from '#src/reports/wire.ts';

/** Pages of widgets that the reporting service describes as a whole. */
const RICH_DASHBOARD_IDS: ReadonlySet<string> = new Set([DASHBOARD_ID.LOYALTY, DASHBOARD_ID.ONLINE_PRESENCE]);

export const isRichDashboard = (id: string) => RICH_DASHBOARD_IDS.has(id);
