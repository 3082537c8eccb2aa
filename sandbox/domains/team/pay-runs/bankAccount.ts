import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { readAccountNumber } from '#src/localisation/money/ibans.ts';

// Its account numbers are too short to do without the bank and the branch.
const BRAZIL = 'BR';

/** What somebody enters of their account, each with its label. */
export function accountFields(countryCode: string, { say }: PageWords) {
  return countryCode === BRAZIL
    ? ([
        ['bankCode', say('Bank code')],
        ['branch', say('Branch')],
        ['accountNumber', say('Account number with check digit')],
      ] as const)
    : ([['accountNumber', say('Account number or IBAN')]] as const);
}

/** As it is stored; undefined if it can't be an account's. */
export function readAccount(
  countryCode: string,
  sent: Record<string, string | undefined>,
): string | undefined {
  const { bankCode = '', branch = '', accountNumber = '' } = sent;
  if (countryCode !== BRAZIL) return readAccountNumber(accountNumber);
  const parts = [bankCode, branch, accountNumber].map((part) => part.replaceAll(/[\s.]/g, '').toUpperCase());
  return /^\d{3} \d{4}(-?[\dX])? \d{3,12}-?[\dX]$/.test(parts.join(' ')) ? parts.join(' ') : undefined;
}
