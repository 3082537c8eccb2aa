import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CLIENT_SEGMENTS_PATH } from '#src/clients/paths.ts';
import { __ } from '#src/clients/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { BLAST_CAMPAIGN_CREATE_PATH } from '#src/marketing/paths.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';

const sendBlast = () =>
  navigateTo(BLAST_CAMPAIGN_CREATE_PATH, { userState: { redirectFrom: CLIENT_SEGMENTS_PATH } });

export const useMaySendBlast = () => usePermissions().marketing;

export const SegmentsOptionsMenu = () => (
  <ActionsMenu
    variant="secondary"
    label={__('Options')}
    actions={[{ key: 'send-blast', label: __('Send a blast'), onAction: sendBlast }]}
  />
);
