/*
 * Describes the mapping steps as data: their texts, the component with their fields, and a
 * function that reads the choices back as lines of text. The fields component takes no props, so
 * it has to find the form by itself, while `linesOf` gets the values, the books and the account
 * options handed in. Income and fees share one way of making lines from rows. Taxes and bank
 * accounts go through the business's own records and look up the partner chosen for each.
 */
import type { ComponentType } from 'react';
import {
  accountLabel,
  countMappingOverrides,
  type MappingOption,
  NO_OVERRIDES,
} from '#src/settings/account-mapping/mappedAccounts.ts';
import { formatTaxRateLabel } from '#src/settings/shared/formatTaxRateLabel.ts';
import { __ } from '#src/settings/texts.ts';
import type { AccountingBooks } from './AccountingBooks.tsx';
import type { AccountingValues } from './accountingSettings.ts';
import { formatBankAccountLabel } from './bankAccountLabel.ts';
import { BankAccountFields, describeOverrides, RowFields, TaxFields } from './MappingFields.tsx';
import { MAPPING_ROWS } from './mappingRows.ts';
import { bankAccountMappingKey, FEE_ROWS, INCOME_ROWS, type MappingRowId, taxMappingKey } from './wire.ts';

/**
 * One choice in words. For taxes and bank accounts, `target` is '' while nothing is chosen.
 */
interface MappedLine {
  key: string;
  label: string;
  target: string;
}

interface Chosen {
  values: AccountingValues;
  books: AccountingBooks;
  accountOptions: readonly MappingOption[];
}

interface MappingStep {
  /** Its name in the address. */
  id: string;
  name: () => string;
  title: () => string;
  subtitle: () => string;
  MappingFields: ComponentType;
  /** The choices that were made in this step. */
  linesOf: (chosen: Chosen) => MappedLine[];
}

/**
 * Takes the rows first and the choices later, so that each step can fix its rows when the module
 * loads.
 */
const linesOfRows =
  (rows: readonly MappingRowId[]) =>
  ({ values, accountOptions }: Chosen): MappedLine[] =>
    rows.map((row) => {
      // A row without exceptions has no entry in `overrides`, hence the fallback. With a count of
      // 0 only the account's label is shown; otherwise a description of the exceptions follows it
      // in brackets.
      const count = countMappingOverrides(values.overrides[row] ?? NO_OVERRIDES);
      const account = accountLabel(values.accounts[row] ?? '', accountOptions);
      return {
        key: row,
        label: MAPPING_ROWS[row].name(),
        target: count ? `${account} (${describeOverrides(count)})` : account,
      };
    });

export const MAPPING_STEPS: readonly MappingStep[] = [
  {
    id: 'income',
    name: () => __('Income'),
    title: () => __('Where does your income go?'),
    subtitle: () =>
      __('Each type of sale goes to its own account. We’ve suggested what works for most salons.'),
    // Created once, with the module. Were this component made anew at each render, React would see
    // another type and mount the fields afresh.
    MappingFields: () => <RowFields rows={INCOME_ROWS} />,
    linesOf: linesOfRows(INCOME_ROWS),
  },
  {
    id: 'fees',
    name: () => __('Fees'),
    title: () => __('Where do your fees go?'),
    subtitle: () => __('What you pay Quorvel, and loans you’ve taken out.'),
    MappingFields: () => <RowFields rows={FEE_ROWS} />,
    linesOf: linesOfRows(FEE_ROWS),
  },
  {
    id: 'taxes',
    name: () => __('Taxes'),
    title: () => __('Which tax rates belong together?'),
    subtitle: () => __('Match your tax rates with those in your accounts.'),
    MappingFields: TaxFields,
    // Goes through the business's tax rates, not the stored choices, so a rate that has no match
    // yet still gets a line.
    linesOf: ({ values, books }) =>
      books.onboardingData.taxRates.map((rate) => {
        // For a rate with the id 7, the choice is stored under "QV_TAX_7" and holds the id of a
        // rate in the accounts. If that id isn't in the list, the target stays empty.
        const target = books.taxRates.taxRates.find(
          ({ id }) => id === values.taxRates[taxMappingKey(rate.id)],
        );
        return {
          key: rate.id,
          label: formatTaxRateLabel(rate),
          target: target ? formatTaxRateLabel(target) : '',
        };
      }),
  },
  {
    id: 'bank-accounts',
    name: () => __('Bank accounts'),
    title: () => __('Where do your payouts go?'),
    subtitle: () => __('Match your bank accounts so that each payout appears in the right one.'),
    MappingFields: BankAccountFields,
    linesOf: ({ values, books }) =>
      books.onboardingData.bankAccounts.map((account) => {
        // Again a lookup by prefixed key: the account with the id 7 has its choice under
        // "bank_account:7".
        const chosen = values.bankAccounts[bankAccountMappingKey(account.id)];
        return {
          key: account.id,
          label: formatBankAccountLabel(account) ?? __('Bank account'),
          target: books.bankAccounts.bankAccounts.find(({ id }) => id === chosen)?.name ?? '',
        };
      }),
  },
];
