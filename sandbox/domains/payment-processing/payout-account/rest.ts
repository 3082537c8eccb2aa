/*
 * Lists the banks, shows the payout account of a business and replaces it. A replacement is
 * tidied, checked as a whole form, confirmed with a second factor and only then stored. That order
 * matters, because a refusal at any of these points must leave the old account in place. The first
 * account of a business also switches on its card payments.
 */
import { demandSecondFactor } from '#sandbox/engines/access/twoFactor.ts';
import { attributesOf, jsonApi, refusedForm, resource, type FieldError } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { readAccountNumber } from '#src/localisation/money/ibans.ts';
import type { BankAccount } from '#src/payment-processing/wire.ts';
import type { PayoutAccount } from './model.ts';

/** The banks that Checkout.com pays out to, by their codes. */
const BANKS = {
  ADCB: 'Abu Dhabi Commercial Bank',
  BARC: 'Barclays',
  EBIL: 'Emirates NBD',
  LOYD: 'Lloyds Bank',
  MONZ: 'Monzo',
  NWBK: 'NatWest',
  RJHI: 'Al Rajhi Bank',
  SNCB: 'Saudi National Bank',
} as const;

/**
 * The order of these fields is also the order in which faults are reported, and a field that is
 * missing here would not be checked at all.
 */
const NEEDED: Record<keyof BankAccount, string> = {
  accountHolderName: 'Enter the account holder’s name.',
  accountHolderAddress: 'Enter the account holder’s address.',
  accountHolderCity: 'Enter the account holder’s city.',
  bankAccountNumber: 'Enter the account number.',
  bankCode: 'Choose a bank.',
};

/**
 * Gives at most one fault for each field. An empty account number is also an unreadable one, but
 * being missing comes first, so the person is asked to enter it and not to correct it.
 */
function faultsOf(account: BankAccount): FieldError[] {
  const isMissing = (field: keyof BankAccount) => !account[field];
  // Each entry is either a message or false, and false means that the field is fine. The address
  // and the city have no entry, as they only need to be filled in.
  const wrong: Partial<Record<keyof BankAccount, string | false>> = {
    accountHolderName: /\d/.test(account.accountHolderName) && 'The name can’t contain digits.',
    bankAccountNumber:
      !readAccountNumber(account.bankAccountNumber) &&
      'This account number contains a mistake. Please check it.',
    bankCode: !Object.hasOwn(BANKS, account.bankCode) && 'Choose a bank from the list.',
  };
  return (Object.keys(NEEDED) as (keyof BankAccount)[]).flatMap((field) => {
    const detail = isMissing(field) ? NEEDED[field] : wrong[field];
    return detail ? [{ code: 'invalid-parameters', field, detail }] : [];
  });
}

/**
 * The business's id is taken off, so it doesn't go out among the attributes.
 */
const toResource = ({ businessId: _businessId, ...account }: PayoutAccount) =>
  resource('checkout-bank-accounts', account);

export default restDomain({
  'GET /banks': ({ demand }) => {
    demand('EDIT_BILLING_INFO');
    return jsonApi(Object.entries(BANKS).map(([id, name]) => resource('banks', { id, name })));
  },

  'GET /checkout-bank-accounts': ({ tables, workspace, demand }) => {
    demand('EDIT_BILLING_INFO');
    return jsonApi(tables.payoutAccountsOf(workspace.id).map(toResource));
  },

  /** Replaces the payout account. It always needs the second factor, because money will go elsewhere. */
  'POST /checkout-bank-account-update-requests': ({
    world,
    tables,
    person,
    workspace,
    body,
    demand,
    words,
  }) => {
    demand('EDIT_BILLING_INFO');
    // The token is separated from the form, so it can't end up in the stored account.
    const { twoFactorRunToken, ...sent } = attributesOf<BankAccount & { twoFactorRunToken: string }>(body);
    // A field that was left out or is null becomes an empty string, as does one of nothing but
    // spaces, and is then reported as missing. In the account number inner spaces and hyphens go
    // too, so 31-92 6819 is stored as 31926819.
    const read = (field: keyof BankAccount) => String(sent[field] ?? '').trim();
    const account: BankAccount = {
      accountHolderName: read('accountHolderName'),
      accountHolderAddress: read('accountHolderAddress'),
      accountHolderCity: read('accountHolderCity'),
      bankAccountNumber: read('bankAccountNumber').replaceAll(/[\s-]/g, ''),
      bankCode: read('bankCode'),
    };
    const faults = faultsOf(account);
    // All faults are sent back together, in the words of the person's language.
    if (faults.length)
      throw refusedForm(faults.map((fault) => ({ ...fault, detail: words.say(fault.detail!) })));
    // Comes after the form, so a typing mistake is reported without needing the second factor, and
    // before the first write, so an unconfirmed request changes nothing.
    demandSecondFactor(world, person, twoFactorRunToken);

    const { id } = workspace;
    // The account is kept under the id of the business, so a later request overwrites the row and
    // doesn't add a second one.
    if (tables.payoutAccounts.get(id)) tables.payoutAccounts.change(id, account);
    else tables.payoutAccounts.add({ id, businessId: id, ...account });
    // Payments that support has switched off can only be switched on again by support.
    if (workspace.quorvelPayStatus === 'not_set')
      tables.businesses.change(id, { quorvelPayStatus: 'enabled' });
    // Reads the row again, so the answer shows what was stored.
    return jsonApi(toResource(tables.payoutAccounts.need(id)));
  },
});
