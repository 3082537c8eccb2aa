/*
 * Renders one legal entity as a section: its name with a verification tag, a warning for each of
 * its problems, the request to confirm its details when that is due, and its bank accounts or a
 * line saying there are none. Each account row works out its actions from the entity's status and
 * the account's own. Changing an account and completing one lead to the same edit page, while
 * removing one asks for confirmation first.
 */
import { BankIcon } from '#src/design-icons/BankIcon.tsx';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { VerificationTag } from '#src/payment-processing/bank-account/VerificationTag.tsx';
import { useDeleteBankAccount } from '#src/payment-processing/bank-account/bankAccounts.ts';
import { __ } from '#src/payment-processing/texts.ts';
import {
  getFieldValue,
  getVerifiedEntityName,
  type LegalEntity,
  type LegalEntityBankAccount,
  problemsOfEntity,
} from '#src/settings/shared/legalEntities.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { formatSortCode } from '#src/settings/shared/sortCode.ts';
import { accountNumberOf, BANK_ACCOUNT_FIELD_KEYS } from '#src/settings/wire.ts';
import { DataReviewCallout } from './DataReview.tsx';

/** Who is paid: a company or a person, with what the payments provider says of them and of their bank accounts. */
export function LegalEntitySection({ entity }: { entity: LegalEntity }) {
  const name = getVerifiedEntityName(entity);
  // The codes serve as React keys below, so they have to be unique within an entity.
  const problems = problemsOfEntity(entity);
  return (
    <section aria-label={name} data-qa="legal-entity">
      <SettingsSectionTitle title={name} action={<VerificationTag {...entity} />} />
      {problems.map(({ code, message }) => (
        <Callout key={code} variant="warning" description={message} css={{ marginBlockStart: '150' }} />
      ))}
      {entity.isDataReviewDue && <DataReviewCallout legalEntityId={entity.id} />}
      {entity.bankAccounts.length > 0 ? (
        <div style={{ marginBlockStart: 12 }}>
          <SettingsList label={__('Bank accounts for %{name}', { name })}>
            {entity.bankAccounts.map((account) => (
              <BankAccountRow key={account.id} account={account} entity={entity} />
            ))}
          </SettingsList>
        </div>
      ) : (
        <Text color="neutralFaded" css={{ marginBlockStart: '100' }}>
          {__('No bank account yet')}
        </Text>
      )}
    </section>
  );
}

const { SORT_CODE } = BANK_ACCOUNT_FIELD_KEYS;

interface BankAccountRowProps {
  account: LegalEntityBankAccount;
  entity: LegalEntity;
}

function BankAccountRow({ account, entity }: BankAccountRowProps) {
  const { deleteBankAccount } = useDeleteBankAccount();
  const valueOf = (key: string) => getFieldValue({ values: account.fields, key });
  // An account number of 12345678 gives 5678, and one shorter than four characters stays whole. An
  // empty one leaves digits empty, which turns the title into "New bank account".
  const digits = accountNumberOf(account).slice(-4);
  // Without problems this is an empty string, so the row's description falls back to the sort
  // code.
  const problems = account.verificationProblems.map(({ message }) => message).join(' ');
  const { status } = account.verificationStatus;
  const isVerified = entity.verificationStatus.status === 'VALID';
  // A new account that isn't submitted yet. Until then, the current one is paid.
  const isBegun = isVerified && status === 'IN_PROGRESS';
  // The entity has to be VALID for either action. An account has one status, so isReplaceable and
  // isBegun can't both hold, and a row offers one action at most. An INVALID account, for example,
  // offers none.
  const isReplaceable = isVerified && ['VALID', 'REJECTED'].includes(status);

  // Serves both actions. It passes the entity's id and not the account's, so the edit page isn't
  // told which row was clicked.
  const change = () =>
    navigateTo(CARD_PROCESSING_PATHS.BANK_ACCOUNT_EDIT, { queryParams: { legalEntityId: entity.id } });
  // The text says that payouts keep going to the current account. That fits only an account still
  // being set up, which is why the row gets onDelete only when isBegun holds.
  const remove = () =>
    confirmDeletion({
      title: __('Remove this account?'),
      content: __('Your payouts will keep going to your current account.'),
      onDelete: () => deleteBankAccount(account.id),
      done: __('Bank account removed'),
      failed: __('The account couldn’t be removed. Please try again.'),
    });
  return (
    <SettingsList.Item
      title={digits ? __('Account ending in %{digits}', { digits }) : __('New bank account')}
      description={problems || formatSortCode(valueOf(SORT_CODE))}
      prefix={<IconThumbnail icon={BankIcon} variant="neutral" />}
      value={<VerificationTag {...account} />}
      actions={[
        ...(isReplaceable ? [{ label: __('Change payout account'), onAction: change }] : []),
        ...(isBegun ? [{ label: __('Complete setup'), onAction: change }] : []),
      ]}
      onDelete={isBegun ? remove : undefined}
    />
  );
}
