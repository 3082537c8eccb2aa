/*
 * Shows the state of a connection and the accounts chosen for it. The provider supplies the
 * service and the integration, and the integration's id then loads the books that the mapping
 * summary needs. Reconnecting and disconnecting depend only on the integration, so they don't wait
 * for the books. Editing takes place elsewhere: the summary names a step, and the page navigates
 * to that step of the set-up.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { withCurrentWorkspace } from '#src/core/session/currentWorkspace.ts';
import { OpenInNewIcon } from '#src/design-icons/OpenInNewIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import type { AddOnTabProps } from '#src/settings/shared/addOns.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { __ } from '#src/settings/texts.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { accountingPath, startAuthorisation } from './accountingAuthorisation.ts';
import { AccountingBooksProvider, useAccountingBooks } from './AccountingBooks.tsx';
import { AccountingProvider, Disconnected, useAccounting } from './AccountingContext.tsx';
import type { AccountingIntegration } from './accountingIntegrations.ts';
import { readAccountingValues } from './accountingSettings.ts';
import { MappingSummary } from './MappingSummary.tsx';

/**
 * Passes the existing integration's id to the authorisation, so the sign-in concerns this
 * connection and not a new one.
 */
function AwaitedReconnection({ integration }: { integration: AccountingIntegration }) {
  const { service } = useAccounting();
  const { name } = service;
  return (
    <Banner
      variant="warning"
      title={__('You need to sign in to %{name} again', { name })}
      description={__('We’ll keep your daily figures here until then, so nothing gets lost.')}
    >
      <Button variant="secondary" size="s" onAction={() => startAuthorisation(service, integration.id)}>
        {__('Reconnect')}
      </Button>
    </Banner>
  );
}

function Connection({ integration }: { integration: AccountingIntegration }) {
  const { service, disconnect } = useAccounting();
  const { day } = useBusinessFormats();
  const { name, chartOfAccountsUrl } = service;
  const { id, organizationName, syncStartDate } = integration;

  // Runs as the dialog's onConfirm. disconnect reports a failure by returning false, which has to
  // become a thrown error here for the dialog to notice it.
  async function end() {
    // Keeps the dialog open, so that one can try again.
    if (!(await disconnect(id))) throw new Error('The connection still stands');
    // Reached only when disconnect has returned true, so the success message can't follow a failed
    // attempt.
    toastService.addSuccessToast(__('%{name} is disconnected', { name }));
  }
  // Only opens the dialog. Nothing is disconnected until the user confirms, and the result of
  // confirm is dropped because end does the work.
  const ask = () =>
    void confirm({
      title: __('Disconnect %{name}?', { name }),
      content: __(
        'We’ll stop sending daily figures to your accounts. Figures we’ve already sent will stay there.',
      ),
      ctaLabel: __('Disconnect'),
      variant: 'destructive',
      onConfirm: end,
    });

  // The description needs a start date, and the link needs the service to have a
  // chartOfAccountsUrl. Without them the card shows just the name and the disconnect button.
  return (
    <SettingsCard
      title={organizationName}
      description={
        syncStartDate ? __('Sending daily figures since %{day}', { day: day(syncStartDate) }) : undefined
      }
    >
      <ButtonGroup>
        {chartOfAccountsUrl && (
          <Button
            variant="secondary"
            icon={OpenInNewIcon}
            linkTo={withCurrentWorkspace(chartOfAccountsUrl)}
            isExternal
            target="_blank"
          >
            {__('Chart of accounts')}
          </Button>
        )}
        <Button variant="secondary" onAction={ask}>
          {__('Disconnect')}
        </Button>
      </ButtonGroup>
    </SettingsCard>
  );
}

function Settings({ integration }: { integration: AccountingIntegration }) {
  const { service } = useAccounting();
  // Runs for a connection that awaits a new sign-in too, so a failure here is possible while the
  // banner is shown.
  const { data, error, retry } = useAccountingBooks(service, integration.id);
  // The banner and the connection card stand outside the check for data, so one can still
  // reconnect or disconnect when the books fail to load. Once there is data it wins over an error,
  // and the summary stays. A step is added to the set-up path, so 'fees' would open a path ending
  // in 'setup/fees'.
  return (
    <>
      {integration.status === 'AWAITING_RECONNECTION' && <AwaitedReconnection integration={integration} />}
      <Connection integration={integration} />
      {!data && (error ? <LoadFailure error={error} onRetry={retry} /> : <PageSpinner />)}
      {data && (
        <AccountingBooksProvider books={data}>
          <MappingSummary
            values={readAccountingValues(data.onboardingData)}
            onEdit={(step) => navigateTo(`${accountingPath(service, 'setup')}/${step}`)}
          />
        </AccountingBooksProvider>
      )}
    </>
  );
}

/**
 * Settings needs an integration that exists, and this check guarantees it. Once a disconnected
 * integration is gone from the context, the same check shows Disconnected instead.
 */
function ConnectedSettings(page: AddOnTabProps) {
  const { integration } = useAccounting();
  return integration ? <Settings integration={integration} /> : <Disconnected {...page} />;
}

/** The connected books, and the account for everything. */
export default function AccountingSettingsTab(page: AddOnTabProps) {
  return (
    <AccountingProvider>
      <ConnectedSettings {...page} />
    </AccountingProvider>
  );
}
