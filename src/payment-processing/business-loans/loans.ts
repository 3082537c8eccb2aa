/*
 * Gives components the loans, a single loan, the business's time zone and whether extra repayments
 * can be made. Both loan hooks read through useNewestRead and hand its reload to useTableChanges,
 * so a change in the loans or wallets tables reads them again.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { readLoan, readLoans } from './capitalData.ts';

/** Loans change with card payments. */
const SOURCES = ['loans', 'wallets'] as const;

export function useLoans() {
  const read = useNewestRead({}, readLoans);
  useTableChanges(SOURCES, read.reload);
  return read;
}

export function useLoan(id: string) {
  const read = useNewestRead({ id }, (asked) => readLoan(asked.id));
  useTableChanges(SOURCES, read.reload);
  return read;
}

/**
 * UTC stands in while there is no provider or it has no time zone, so callers can count on a
 * string.
 */
export const useBusinessTimeZone = () => useSelector(providerSelectors.getProvider)?.timeZone ?? 'UTC';

/** Where extra repayments may be made; nowhere until the country is known. */
export function useCanRepay() {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  return Boolean(countryCode) && countryCode !== 'AU' && countryCode !== 'CA';
}
