import { ROUTE_PATHS } from '#src/accounts/access/routeTable.ts';
import { entryProps } from './entryProps.ts';
import type { NavigationEntry } from './navigationEntries.ts';
import { NavigationGuideTooltip } from './NavigationGuideTooltip.tsx';
import { NavigationRail } from './NavigationRail.tsx';

const toItem = (entry: NavigationEntry) => (
  <NavigationGuideTooltip
    key={entry.path}
    routeUrl={entry.path}
    triggerComponent={({ ref }) => <NavigationRail.Item ref={ref} {...entryProps(entry)} />}
  />
);

const isSettings = ({ path }: NavigationEntry) => path === ROUTE_PATHS.SETTINGS;

/** The areas at the side of a wide screen; the settings stand at its foot. */
export const Rail = ({ entries }: { entries: readonly NavigationEntry[] }) => (
  <NavigationRail qaType="navigation-rail" footer={entries.filter(isSettings).map(toItem)}>
    {entries.filter((entry) => !isSettings(entry)).map(toItem)}
  </NavigationRail>
);
