/*
 * Suggests creating a bookable service, with a button that opens the services page in a new tab,
 * so the portfolio stays open. Because of noopener, that tab gets no reference back to this
 * window.
 */
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { __ } from '#src/marketing/texts.ts';

export const BookableServiceCallout = () => (
  <Callout
    variant="warning"
    hasIcon={false}
    description={__('Create a bookable service to tag images, and get clients booking the exact look')}
    suffix={
      <Button
        variant="tertiary"
        size="s"
        onAction={() => window.open(CATALOG_PATHS.SERVICES, '_blank', 'noopener')}
      >
        {__('Manage services')}
      </Button>
    }
  />
);
