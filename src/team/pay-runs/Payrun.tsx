/*
 * Routes the pay run area to the list page or to the wizard, both inside one provider so that they
 * share the filter values. Other addresses lead to the overview.
 */
import { useEffect } from 'react';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { NEW_PAY_RUN_PATH } from './paths.ts';
import { PayRunFiltersProvider } from './payRunFilters.tsx';
import { PayRunsPage } from './PayRunsPage.tsx';

/**
 * The wizard's code is loaded when its route is first needed.
 */
const ROUTES = [
  { path: TEAM_PATHS.PAY_RUNS_OVERVIEW, Component: PayRunsPage },
  { path: `${NEW_PAY_RUN_PATH}/:step?`, Component: loadableWithRetry(() => import('./PayrunWizard.tsx')) },
];

function ToOverview() {
  // Redirecting is a side effect, so it waits until after the render.
  useEffect(() => redirectTo(TEAM_PATHS.PAY_RUNS_OVERVIEW, { keepQueryParams: true }), []);
  return null;
}

export default function Payrun() {
  return (
    <PayRunFiltersProvider>
      <SubRoutes routes={ROUTES} fallback={<ToOverview />} />
    </PayRunFiltersProvider>
  );
}
