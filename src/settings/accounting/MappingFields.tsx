/*
 * Draws the form lines that match the business's items, tax rates and bank accounts with those of
 * the accounting service. Each line binds itself to its own path in the shared AccountingValues
 * form, so the steps that show these fields pass no values around. The choices come from the
 * loaded books, and an account added from one line goes through the shared addAccount.
 */
import { type ReactNode, useState } from 'react';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { AccountSelect } from '#src/settings/account-mapping/AccountSelect.tsx';
import { AdvancedMappingModal } from '#src/settings/account-mapping/AdvancedMappingModal.tsx';
import {
  accountLabel,
  countMappingOverrides,
  type MappingOption,
  NO_OVERRIDES,
} from '#src/settings/account-mapping/mappedAccounts.ts';
import { MAPPING_ROW_GRID } from '#src/settings/account-mapping/mappingParts.tsx';
import { formatTaxRateLabel } from '#src/settings/shared/formatTaxRateLabel.ts';
import { __, n__ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useBooks } from './AccountingBooks.tsx';
import { useAccounting } from './AccountingContext.tsx';
import type { AccountingValues } from './accountingSettings.ts';
import { formatBankAccountLabel } from './bankAccountLabel.ts';
import { MAPPING_ROWS } from './mappingRows.ts';
import { bankAccountMappingKey, type MappingRowId, taxMappingKey } from './wire.ts';

const Fields = FormBinding.of<AccountingValues>();

const grid = css(MAPPING_ROW_GRID);

/** One mapping: an item, and the account to which it goes. */
const MappingLine = ({
  label,
  details,
  children,
}: {
  label: string;
  details?: ReactNode;
  children: ReactNode;
}) => (
  <div className={grid}>
    <div>
      <Text font="body-m-medium" overflow="break">
        {label}
      </Text>
      {details}
    </div>
    <div>{children}</div>
  </div>
);

/**
 * The select takes id and label, while the form's description of a field takes value and label.
 */
const toChoices = (options: readonly MappingOption[]) =>
  options.map(({ id, label }) => ({ value: id, label }));

/**
 * A function, so that the message is translated when a field is rendered and not when the module
 * loads.
 */
const chooseAccount = () => formValidators.requiredText(__('Choose an account'));

export const describeOverrides = (count: number) => n__('%{count} exception', '%{count} exceptions', count);

/**
 * One row uses two form fields, one for its account and one for its exceptions. The select writes
 * to the first and the advanced modal to the second, so changing the account leaves the exceptions
 * as they are.
 */
function RowField({ row }: { row: MappingRowId }) {
  const { service } = useAccounting();
  const { books, listedOptions, accountOptions, addAccount } = useBooks();
  const account = Fields.useFormField(`accounts.${row}`, {
    validate: chooseAccount(),
    // Gives the form the row's name and its choices in words, built from the same options that the
    // select offers.
    words: () => ({ label: MAPPING_ROWS[row].name(), options: toChoices(accountOptions) }),
  });
  const different = Fields.useFormField(`overrides.${row}`);
  const [isOpen, setIsOpen] = useState(false);

  // Rows without a source can't have exceptions: they get neither the link nor the modal.
  const { name, source } = MAPPING_ROWS[row];
  const label = name();
  // An unanswered field becomes an empty string here, for the select as well as for the modal.
  const accountId = account.value ?? '';
  const overrides = different.value ?? NO_OVERRIDES;
  // Decides what follows the link: a count of 2 adds the dot and "2 exceptions", while 0 adds
  // nothing.
  const count = countMappingOverrides(overrides);
  return (
    <MappingLine
      label={label}
      details={
        source &&
        service.hasAdvancedMapping() && (
          <Text font="body-s-regular" color="neutralFaded">
            <Link
              text={__('Advanced mapping')}
              aria-label={__('Advanced mapping for %{label}', { label })}
              onAction={() => setIsOpen(true)}
            />
            {count > 0 && DotCharacter + describeOverrides(count)}
          </Text>
        )
      }
    >
      <AccountSelect
        label={label}
        isLabelHidden
        qaType={`account-of-${row}`}
        placeholder={__('Choose an account')}
        value={accountId}
        error={account.error}
        accountOptions={accountOptions}
        suggestedName={label}
        onAddAccount={addAccount}
        onChange={account.setValue}
      />
      {isOpen && source && (
        <AdvancedMappingModal
          activeRow={{ label, accountOptions, source }}
          selection={accountId}
          fallbackMappingData={{
            accountOptions: listedOptions,
            baseAccountId: accountId,
            baseAccountLabel: accountLabel(accountId, listedOptions),
            accountColumnLabel: service.accountColumnLabel(),
          }}
          addOns={books.onboardingData.addOns}
          overrides={overrides}
          onChange={different.setValue}
          onAddAccount={addAccount}
          onClose={() => setIsOpen(false)}
        />
      )}
    </MappingLine>
  );
}

/**
 * The row's id is the key, so an open modal stays with its row if the list changes.
 */
export const RowFields = ({ rows }: { rows: readonly MappingRowId[] }) =>
  rows.map((row) => <RowField key={row} row={row} />);

interface MatchFieldProps {
  /**
   * Limits the name to paths inside these two groups of the form, so a row's account can't be
   * bound here by mistake.
   */
  name: `${'taxRates' | 'bankAccounts'}.${string}`;
  label: string;
  placeholder: string;
  options: readonly MappingOption[];
}

/** Matches one of the business's own records with one of the service's. */
function MatchField({ name, label, placeholder, options }: MatchFieldProps) {
  // The placeholder doubles as the message for an empty field, so "Choose a tax rate" appears in
  // both places.
  const field = Fields.useFormField(name, {
    validate: formValidators.requiredText(placeholder),
    words: () => ({ label, options: toChoices(options) }),
  });
  return (
    <MappingLine label={label}>
      <AccountSelect
        label={label}
        placeholder={placeholder}
        isLabelHidden
        value={field.value ?? ''}
        error={field.error}
        accountOptions={options}
        onChange={field.setValue}
      />
    </MappingLine>
  );
}

export function TaxFields() {
  const { onboardingData, taxRates } = useBooks().books;
  // The service's rates are the choices, and the business's own rates further down are the lines.
  // Both get their label from the same function, which makes equal rates easy to spot.
  const options = taxRates.taxRates.map((rate) => ({ id: rate.id, label: formatTaxRateLabel(rate) }));
  // Without rates no field is registered, so this step has nothing that must be filled in.
  if (!onboardingData.taxRates.length)
    return (
      <Text color="neutralFaded">
        {__('Your business doesn’t charge tax, so there’s nothing to do here.')}
      </Text>
    );
  // The field's name uses the key from taxMappingKey, not the bare id. Code that reads these
  // answers has to build the same key.
  return onboardingData.taxRates.map((rate) => (
    <MatchField
      key={rate.id}
      name={`taxRates.${taxMappingKey(rate.id)}`}
      label={formatTaxRateLabel(rate)}
      placeholder={__('Choose a tax rate')}
      options={options}
    />
  ));
}

export function BankAccountFields() {
  const { onboardingData, bankAccounts } = useBooks().books;
  const options = bankAccounts.bankAccounts.map(({ id, name }) => ({ id, label: name }));
  // As with the tax rates, an empty list leaves a note and no required field.
  if (!onboardingData.bankAccounts.length)
    return (
      <Text color="neutralFaded">
        {__(
          'You don’t have a bank account for payouts yet. Once you do, you can choose where payouts appear in your accounts.',
        )}
      </Text>
    );
  // An account that can't be described gets a general label. Two of those would look alike, but
  // their ids still keep their fields apart.
  return onboardingData.bankAccounts.map((account) => (
    <MatchField
      key={account.id}
      name={`bankAccounts.${bankAccountMappingKey(account.id)}`}
      label={formatBankAccountLabel(account) ?? __('Bank account')}
      placeholder={__('Choose a bank account')}
      options={options}
    />
  ));
}
