/*
 * Shows the accounts that receive the money, read from one of two sources. With the Adyen provider
 * there is a section for each legal entity whose verification has begun; otherwise there is the
 * single payout account from the Redux store. Each branch loads its own data and has its own
 * loading and error states, while the title and the empty card are shared.
 */
import { useSelector } from 'react-redux';
import { useIsAdyenPaymentsProvider } from '#src/core/entities/useIsAdyenPaymentsProvider.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { BankIcon } from '#src/design-icons/BankIcon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { LegalEntitySection } from '#src/payment-processing/card-processing/LegalEntitySection.tsx';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import {
  payoutAccountSelectors,
  readPayoutAccount,
} from '#src/payment-processing/payout-account/payoutAccounts.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { useLegalEntities } from '#src/settings/shared/legalEntities.ts';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';

/** Where the money of card payments goes. It is changed behind the second factor, on the pages of card payments. */
export default function BankAccountsPage() {
  const { isAdyenPaymentsProvider } = useIsAdyenPaymentsProvider();
  // The branches are separate components because each calls its own loading hooks: only the data
  // of the branch in use is read.
  return isAdyenPaymentsProvider ? <EntityAccounts /> : <PayoutAccount />;
}

/**
 * A function and not a constant, so that the texts are translated on each render and not once when
 * the module loads.
 */
const TITLE = () => ({
  title: __('Bank accounts'),
  description: __('Where the money from your card payments goes'),
});

const NoAccount = () => (
  <SettingsEmptyStateCard
    about="money"
    header={__('No bank account yet')}
    description={__('You’ll add a bank account when you set up card payments.')}
    action={{ text: __('Go to card payments'), linkTo: CARD_PROCESSING_PATHS.ROOT }}
  />
);

function EntityAccounts() {
  const { data: entities, error, reload, retry } = useLegalEntities();
  useTableChanges(['legalEntities'], reload);
  // The error counts only while there are no entities to show. If a later reload fails and the
  // earlier data is still there, the list stays on the screen.
  if (!entities && error) return <SettingsErrorPlaceholder onRetry={retry} />;
  if (!entities) return <SettingsPageSkeleton.Page />;
  // Entities that haven't started are left out: of NOT_STARTED, PENDING and INVALID, the last two
  // are shown. If none has started, the page shows the same empty card as a business without
  // entities.
  const begun = entities.filter(({ verificationStatus }) => verificationStatus.status !== 'NOT_STARTED');
  return (
    <SettingsSubpage {...TITLE()}>
      {begun.length ? (
        begun.map((entity) => <LegalEntitySection key={entity.id} entity={entity} />)
      ) : (
        <NoAccount />
      )}
    </SettingsSubpage>
  );
}

function PayoutAccount() {
  // The hook reports only the progress of the read; the account itself comes from the store
  // through the selector below. Loading and error are dealt with first, so a missing account after
  // them means that there is none, not that it is still on its way.
  const { loading, error, retry } = useLoadOnMount(readPayoutAccount);
  const account = useSelector(payoutAccountSelectors.getPayoutAccount);
  if (loading) return <SettingsPageSkeleton.Page itemsCount={1} />;
  if (error) return <SettingsErrorPlaceholder onRetry={retry} />;
  return (
    <SettingsSubpage {...TITLE()}>
      {account ? (
        <SettingsList label={__('Bank accounts')}>
          <SettingsList.Item
            title={__('Account ending in %{digits}', { digits: account.bankAccountNumber.slice(-4) })}
            description={account.accountHolderName}
            prefix={<IconThumbnail icon={BankIcon} variant="neutral" />}
            linkTo={CARD_PROCESSING_PATHS.BANK_ACCOUNT_EDIT}
            onEdit={() => navigateTo(CARD_PROCESSING_PATHS.BANK_ACCOUNT_EDIT)}
          />
        </SettingsList>
      ) : (
        <NoAccount />
      )}
    </SettingsSubpage>
  );
}
