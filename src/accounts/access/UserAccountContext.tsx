/*
 * Keeps the signed-in person and the token of a sign-up in React state and hands both down through
 * one context. Readers get and change them through useUserAccount; nothing here is stored, so a
 * reload starts with both undefined.
 */
import { createContext, type ReactNode, use, useEffect, useMemo, useState } from 'react';
import type { UserAccount as Profile } from '#src/core/entities/UserAccount.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';

/** The signed-in person, for the account's pages. */
export type UserAccount = Omit<Profile, 'emailVerificationStatus'> & {
  fullName: string;
  countryCode: string | null;
  currencyCode: string | null;
  /** Undefined until the profile's details have been read. */
  profileDetails?: Readonly<Record<string, unknown>>;
};

interface UserAccountState {
  userAccount: UserAccount | undefined;
  updateUserAccount: (account: UserAccount) => void;
  clearUserAccount: () => void;
  /** Identifies a sign-up from one step to the next. */
  signUpToken: string | undefined;
  setSignUpToken: (token: string) => void;
  clearSignUpToken: () => void;
}

const ignore = () => {};

/**
 * Without a provider, readers get no person and setters that do nothing, instead of an error.
 */
export const UserAccountContext = createContext<UserAccountState>({
  userAccount: undefined,
  updateUserAccount: ignore,
  clearUserAccount: ignore,
  signUpToken: undefined,
  setSignUpToken: ignore,
  clearSignUpToken: ignore,
});

export const useUserAccount = () => use(UserAccountContext);

export function UserAccountProvider({ children }: { children: ReactNode }) {
  const [userAccount, updateUserAccount] = useState<UserAccount>();
  const [signUpToken, setSignUpToken] = useState<string>();
  // A reset of the data forgets the person but leaves signUpToken as it is.
  useEffect(() => onDataReset(() => updateUserAccount(undefined)), []);
  // The setters from useState keep their identity, so the two values suffice as dependencies.
  const value = useMemo(
    () => ({
      userAccount,
      updateUserAccount,
      clearUserAccount: () => updateUserAccount(undefined),
      signUpToken,
      setSignUpToken,
      clearSignUpToken: () => setSignUpToken(undefined),
    }),
    [userAccount, signUpToken],
  );
  return <UserAccountContext value={value}>{children}</UserAccountContext>;
}
