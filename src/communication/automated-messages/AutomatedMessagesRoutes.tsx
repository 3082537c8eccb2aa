/*
 * Maps the paths of automated messages to their pages; the list is bundled with the routes, while
 * the overview and the form are loaded on first use.
 */
import type { ComponentType } from 'react';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { AUTOMATED_MESSAGES_PATHS as PATHS } from '#src/marketing/paths.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import AutomatedMessagesPage from './AutomatedMessagesPage.tsx';

const TipRequestRules = () => {
  // Looked up at render rather than on import, so the component may be registered later. If none
  // is registered, the route renders nothing.
  const Rules = moduleRegistry.getComponent('TipRequestRules')?.component as ComponentType | undefined;
  return Rules && <Rules />;
};

const ROUTES = [
  { path: PATHS.MARKETING_ROOT, Component: AutomatedMessagesPage },
  { path: PATHS.OVERVIEW, Component: lazyPage(() => import('./MessageTypeOverviewPage.tsx')) },
  { path: PATHS.THANK_YOU_RULES, Component: TipRequestRules },
  { path: PATHS.CONFIGURE, Component: lazyPage(() => import('./ConfigureMessagePage.tsx')) },
];

export default function AutomatedMessagesRoutes() {
  return <SubRoutes routes={ROUTES} />;
}
