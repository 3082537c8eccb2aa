/*
 * Builds a short label from a bank account's keyed fields.
 */
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { formatSortCode } from '#src/settings/shared/sortCode.ts';
import { BANK_ACCOUNT_FIELD_KEYS } from '#src/settings/wire.ts';

interface BankAccount {
  fields: readonly { key: string; value: string }[];
}

/** "***819 · 12-34-56": enough to know one's own account. */
export function formatBankAccountLabel({ fields }: BankAccount): string | undefined {
  const valueOf = (key: string) => fields.find((field) => field.key === key)?.value ?? '';
  const accountNumber = valueOf(BANK_ACCOUNT_FIELD_KEYS.ACCOUNT_NUMBER);
  const sortCode = valueOf(BANK_ACCOUNT_FIELD_KEYS.SORT_CODE);
  // A missing field reads as '', which passes through `&&` and is filtered out, so no separator is
  // left dangling.
  const parts = [accountNumber && `***${accountNumber.slice(-3)}`, sortCode && formatSortCode(sortCode)];
  // With neither part the result is undefined, which lets the caller use `??` for a text of its
  // own.
  return parts.filter(Boolean).join(DotCharacter) || undefined;
}
