/*
 * Shows a merchant their agreement with the current workspace and lets them terminate it. The
 * agreements are loaded by merchant and narrowed down to the workspace here. Terminating goes
 * through a confirmation and a mutation, after which the query is reloaded, so the card always
 * draws what the server last returned.
 */
import { __ } from '#src/accounts/texts.ts';
import { AccountTitledCard } from '#src/accounts/user-account/accountCards.tsx';
import type { WorkspaceCardProps } from '#src/accounts/user-account/accountPages.ts';
import { mutate, useFreshQuery } from '#src/accounts/user-account/accountRequests.ts';
import { AccountWaiting } from '#src/accounts/user-account/AccountWaiting.tsx';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import type { Workspace } from '#src/core/entities/Workspace.ts';
import type { OwnMerchantAgreementsQuery } from '#src/core/graphql/types.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { OwnMerchantAgreements, TerminateMerchantAgreement } from './merchantAgreement.graphql.ts';

type Agreement = OwnMerchantAgreementsQuery['agreements'][number];

/**
 * Each flag on the terms says whether the merchant or the business bears something. The percentage
 * is shown only when the merchant pays the new client fees. Titles serve as keys, so they must
 * differ from each other.
 */
function Terms({ agreement: { alias, terms }, name }: { agreement: Agreement; name: string }) {
  const paidByBusiness = __('Paid by %{name}', { name });
  const share = formatPercentage({ percentage: terms.newClientFeePercentage });
  const rows = [
    [__('Merchant name'), alias],
    [__('Invoices'), terms.merchantIssuesInvoices ? __('Issued by you') : __('Issued by %{name}', { name })],
    [__('Payment fees'), terms.merchantPaysPaymentFees ? __('Paid by you') : paidByBusiness],
    [
      __('New client fees'),
      terms.merchantPaysNewClientFees ? __('You pay %{share}', { share }) : paidByBusiness,
    ],
  ];
  return (
    <DescriptionList>
      {rows.map(([title, description]) => (
        <DescriptionList.Item key={title} colspan={6} title={title} description={description} />
      ))}
    </DescriptionList>
  );
}

function AgreementCard({ workspace, merchantId }: { workspace: Workspace; merchantId: string }) {
  const { providerId, name } = workspace;
  // Everything but the data goes to AccountWaiting as it is; `reload` is also used after
  // terminating.
  const { data, ...waiting } = useFreshQuery(OwnMerchantAgreements, merchantId);
  const here = data?.agreements.filter((agreement) => agreement.providerId === providerId);
  // An active agreement wins wherever it stands in the list; otherwise the last one counts. For
  // two inactive ones, A and B, that's B, shown with a warning.
  const agreement = here?.find(({ active }) => active) ?? here?.at(-1);
  // Hides the card only once the data is there. Until then `agreement` is undefined, too, and the
  // card shows the waiting state.
  if (data && !agreement) return null;

  const terminate = (merchantAgreementId: string) =>
    void confirm({
      title: __('Terminate the agreement?'),
      content: __(
        'You’ll no longer be able to take your own payments at %{name}. Your invoices and fees will stay in your reports.',
        { name },
      ),
      ctaLabel: __('Terminate'),
      variant: 'destructive',
      // Runs only after the user confirms. The reload follows withOutcome, so that the terms, the
      // warning and the button match the new state of the agreement.
      onConfirm: () =>
        withOutcome(mutate(TerminateMerchantAgreement, { input: { merchantAgreementId } }, merchantId), {
          done: __('Agreement terminated'),
          failed: __('The agreement couldn’t be terminated. Please try again.'),
        }).then(waiting.reload),
    });

  // While loading, neither the warning nor the button appears: the warning needs `active` to be
  // exactly false, and undefined isn't.
  return (
    <AccountTitledCard
      title={__('Merchant agreement')}
      subtitle={__('Your terms for taking your own payments here.')}
    >
      {agreement ? <Terms agreement={agreement} name={name} /> : <AccountWaiting {...waiting} height={160} />}
      {agreement?.active === false && (
        <Callout variant="warning" description={__('This agreement isn’t active.')} />
      )}
      {agreement?.active && (
        <div>
          <Button
            variant="secondary"
            css={{ color: 'foreground.danger' }}
            onAction={() => terminate(agreement.id)}
          >
            {__('Terminate agreement')}
          </Button>
        </div>
      )}
    </AccountTitledCard>
  );
}

/**
 * Accounts with no merchantProviderId get no card. The check sits outside AgreementCard because
 * hooks can't be called conditionally: this way, no query is sent for them.
 */
export default function MerchantAgreementCard({ workspace }: WorkspaceCardProps) {
  const { merchantProviderId } = useOwnAccount();
  return (
    merchantProviderId && <AgreementCard workspace={workspace} merchantId={String(merchantProviderId)} />
  );
}
