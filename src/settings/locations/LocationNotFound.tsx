/*
 * Tells the visitor that a location can't be shown and offers one way on, to the list of
 * locations. It takes no props and loads nothing.
 */
import { navigateTo } from '#src/core/routing/navigation.ts';
import { LOCATION_SETUP_PATHS } from '#src/settings/paths.ts';
import { __ } from '#src/settings/texts.ts';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';

export const LocationNotFound = () => (
  <PageMessage
    about="notFound"
    header={__('Location not found')}
    description={__('The location is missing or you assembled the link incorrectly.')}
    action={{ text: __('Go to all locations'), onAction: () => navigateTo(LOCATION_SETUP_PATHS.LIST) }}
  />
);
