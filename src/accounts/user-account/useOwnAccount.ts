import { useUserAccount } from '#src/accounts/access/UserAccountContext.tsx';

/** For the account's pages, which render only once the account has loaded. */
export function useOwnAccount() {
  const { userAccount } = useUserAccount();
  if (!userAccount) throw new Error('useOwnAccount must be used under UserAccountRoot');
  return userAccount;
}
