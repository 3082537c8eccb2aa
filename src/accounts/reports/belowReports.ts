import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';

/** The title, back button and breadcrumbs of one of the personal reports. */
export const belowReports = (key: string, title: string, path: string) => ({
  title,
  navBackUrl: ACCOUNT_ROUTES.REPORTS,
  breadcrumbs: [
    {
      id: 'breadcrumb-personal-account',
      text: __('Account settings'),
      linkTo: ACCOUNT_ROUTES.PERSONAL_SETTINGS,
    },
    { id: 'breadcrumb-personal-reports', text: __('Reports'), linkTo: ACCOUNT_ROUTES.REPORTS },
    { id: `breadcrumb-personal-reports-${key}`, text: title, linkTo: path, isSelected: true },
  ],
});
