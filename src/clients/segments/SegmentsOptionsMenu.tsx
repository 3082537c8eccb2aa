/*
 * Offers an options menu with one entry, which begins a campaign and passes 'client-segments' as
 * its argument.
 */
import { beginCampaign } from '#src/clients/shared/beginCampaign.ts';
import { __ } from '#src/clients/texts.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';

export const SegmentsOptionsMenu = () => (
  <ActionsMenu
    variant="secondary"
    label={__('Options')}
    actions={[
      { key: 'send-blast', label: __('Send a blast'), onAction: () => beginCampaign('client-segments') },
    ]}
  />
);
