/*
 * Reads what the business still has to do for e-invoicing and shows one of those actions as a
 * warning. The hook supplies the names of the pending actions, and a table maps each name to its
 * texts and to the modal that resolves it.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { __ } from '#src/settings/texts.ts';
import type { EInvoicingPendingAction } from '#src/settings/wire.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { settings_eInvoicingPendingActions } from './eInvoicing.graphql.ts';
import { EditBillingInfoModal, RenewPasswordModal } from './eInvoicingModals.tsx';

/** What the business still has to do. Empty if that can't be read. */
export function useEInvoicingPendingActions(skip = false) {
  // Passing undefined in place of the variables is how the query is skipped; an empty object runs
  // it without variables.
  const { data, isLoading, reload } = useNewestQuery(
    settings_eInvoicingPendingActions,
    skip ? undefined : {},
  );
  return {
    pendingActions: data?.accountConfiguration.eInvoicingConfiguration?.pendingActions ?? [],
    loading: isLoading,
    refetch: reload,
  };
}

/**
 * The order of the entries is the order of urgency, so a new action belongs at the place that
 * matches its priority. The texts are functions, so they are translated when the banner renders
 * and not when the module loads.
 */
const ACTIONS: Record<
  EInvoicingPendingAction,
  { title: () => string; description: () => string; label: () => string; open: () => void }
> = {
  RENEW_PASSWORD: {
    title: () => __('You’re no longer connected to the tax office'),
    description: () => __('We’ll keep your sales here until you reconnect with a new one-time password.'),
    label: () => __('Reconnect'),
    open: () => RenewPasswordModal.navigateTo(),
  },
  COMPLETE_BILLING_DETAILS: {
    title: () => __('Your billing details are incomplete'),
    description: () => __('Invoices must include your building number and district.'),
    label: () => __('Complete details'),
    open: () => EditBillingInfoModal.navigateTo(),
  },
};

/** The most urgent thing that is left to do, with the button that does it. */
export function EInvoicingPendingActionBanner() {
  const { pendingActions } = useEInvoicingPendingActions();
  const { editBillingInfo } = usePermissions();
  const isMobile = useIsMobile();
  // Walks the table and not the server's list: if both actions are pending, RENEW_PASSWORD wins
  // whatever order they arrive in. Names without an entry are ignored, and an empty list shows no
  // banner.
  const action = Object.entries(ACTIONS).find(([name]) => pendingActions.includes(name))?.[1];
  if (!action) return null;
  // Without the permission the warning still appears, just without a button. On mobile the button
  // moves from the suffix into the banner's body.
  const button = editBillingInfo && (
    <Button variant="secondary" size="s" onAction={action.open}>
      {action.label()}
    </Button>
  );
  return (
    <Banner
      variant="warning"
      hasIcon={false}
      title={action.title()}
      description={action.description()}
      suffix={!isMobile && button}
    >
      {isMobile && button}
    </Banner>
  );
}
