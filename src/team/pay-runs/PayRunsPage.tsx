/*
 * Frames the pay run area with a title, a settings menu, a button for a new pay run and two tabs.
 * The selected tab lives in the address: choosing one redirects with a new query value, which the
 * page reads back to decide what to show below the tabs.
 */
import { useState } from 'react';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { ExportOptionsDropdown } from '#src/shared-ui/list-toolbar/ExportOptionsDropdown.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { FeatureTourProvider } from '#src/shared-ui/tours/FeatureTourProvider.tsx';
import { OnboardingTooltipWrapper } from '#src/shared-ui/tours/OnboardingTooltipWrapper.tsx';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { TEAM_ANNOUNCEMENTS } from '#src/team/frame/announcements.ts';
import { __ } from '#src/team/texts.ts';
import { NEW_PAY_RUN_PATH } from './paths.ts';
import { PayRunActivity } from './PayRunActivity.tsx';
import { PayRunOverview } from './PayRunOverview.tsx';

/**
 * Titles are functions so that they are translated on render. The id serves as the tab's key and
 * is compared with selectedKey.
 */
const PAYRUN_TABS = [
  { id: 'overview', title: () => __('Overview') },
  { id: 'activity', title: () => __('Activity') },
];

/**
 * The key arrives as unknown, so it is narrowed here: 'activity' is written out and anything else
 * leads to the overview. The other query parameters stay in the address.
 */
const open = (tab: unknown) =>
  redirectTo(TEAM_PATHS.PAY_RUNS_OVERVIEW, {
    keepQueryParams: true,
    queryParams: { tab: tab === 'activity' ? 'activity' : '' },
  });

const PayrunOptionsMenu = () => (
  <ExportOptionsDropdown
    actions={[
      {
        key: 'settings',
        qaType: 'pay-runs-settings',
        label: __('Pay runs settings'),
        icon: GearIcon,
        onAction: () => navigateTo(SETTINGS_PATHS.PAY_RUNS),
      },
    ]}
  />
);

/**
 * The keys correspond to the stepId of the two wrappers in PayRunsPage, so renaming a step means
 * changing both places.
 */
const tips = () => ({
  overview: {
    title: __('What everyone is owed'),
    text: __('See everyone’s hours, commissions and tips in one place. Select a name for the details.'),
  },
  pay: {
    title: __('Pay your team'),
    text: __('A pay run closes the pay period, so no one is paid twice.'),
  },
});

/**
 * Takes the current query parameters along into the wizard.
 */
const begin = () => navigateTo(NEW_PAY_RUN_PATH, { keepQueryParams: true });

export function PayRunsPage() {
  // A missing or unknown value in the address shows the overview.
  const tab = useAddressParam('tab') === 'activity' ? 'activity' : 'overview';
  // Passing the function itself lets React call it for the first render only, so the map stays the
  // same object afterwards.
  const [tooltipsMap] = useState(tips);
  return (
    <FeatureTourProvider tooltipsMap={tooltipsMap} featureAnnouncementKey={TEAM_ANNOUNCEMENTS.PAY_RUNS}>
      <PageFrame>
        <PageHead title={__('Pay runs')}>
          <PayrunOptionsMenu />
          <OnboardingTooltipWrapper stepId="pay">
            <HeadButton qaType="new-pay-run" onAction={begin}>
              {__('New pay run')}
            </HeadButton>
          </OnboardingTooltipWrapper>
        </PageHead>
        <OnboardingTooltipWrapper stepId="overview">
          <TabRail aria-label={__('Pay runs')} renderPanel="none" selectedKey={tab} onSelectionChange={open}>
            {PAYRUN_TABS.map(({ id, title }) => (
              <TabRail.Tab key={id} title={title()} />
            ))}
          </TabRail>
        </OnboardingTooltipWrapper>
        {tab === 'activity' ? <PayRunActivity /> : <PayRunOverview />}
      </PageFrame>
    </FeatureTourProvider>
  );
}
