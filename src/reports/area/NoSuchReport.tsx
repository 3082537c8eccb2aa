/*
 * A not-found message whose action leads to the list of all reports, shown when an id fits no
 * report.
 */
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { __ } from '#src/reports/texts.ts';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';

export const NoSuchReport = () => (
  <PageMessage
    about="notFound"
    header={__('This report doesn’t exist')}
    action={{ text: __('Go to all reports'), linkTo: ANALYTICS_PATHS.LIST }}
  />
);
