import { ROUTE_PATHS } from '#src/accounts/access/routeTable.ts';
import { supportDrawerUrl } from '#src/core/paths/generalPaths.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { LifebuoyIcon } from '#src/design-icons/LifebuoyIcon.tsx';
import { __ } from '#src/shell/texts.ts';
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

/** Stays visible beside an open drawer, which covers the person's menu. */
const HelpItem = () => (
  <NavigationRail.Item
    icon={LifebuoyIcon}
    label={__('Help')}
    qaType="navigation-help"
    linkTo={useLocationValue((location) => supportDrawerUrl(location))}
  />
);

/** The areas at the side of a wide screen, with help and the settings at the bottom. */
export const Rail = ({ entries }: { entries: readonly NavigationEntry[] }) => (
  <NavigationRail
    qaType="navigation-rail"
    footer={[<HelpItem key="help" />, ...entries.filter(isSettings).map(toItem)]}
  >
    {entries.filter((entry) => !isSettings(entry)).map(toItem)}
  </NavigationRail>
);
