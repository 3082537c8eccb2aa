/*
 * Shares the mobile number, the time of the next resend and whether a code may be requested among
 * the verification screens. The base values come from the account's profile, and what the screens
 * change is laid over them. Without a provider, the defaults apply and updates do nothing.
 */
import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { MOBILE_VERIFICATION_PATH } from '#src/accounts/paths.ts';
import { MOBILE_VERIFICATION_STATUS } from '#src/accounts/wire.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';

export const MOBILE_VERIFICATION_ROUTES = {
  NUMBER: MOBILE_VERIFICATION_PATH,
  CODE: `${MOBILE_VERIFICATION_PATH}/code`,
  FAILURE: `${MOBILE_VERIFICATION_PATH}/failure`,
  NOT_AVAILABLE: `${MOBILE_VERIFICATION_PATH}/not-available`,
} as const;

interface State {
  /** Whether a code may be requested now. */
  isAvailable: boolean;
  mobileNumber: string;
  /** When the code may be sent again. */
  resendAt?: string;
}

export const MobileVerificationContext = createContext({
  state: { isAvailable: true, mobileNumber: '' } as State,
  updateState: (_changes: Partial<State>) => {},
  clearState: () => {},
});

export function useMobileVerification() {
  const { state, updateState } = use(MobileVerificationContext);
  return {
    getState: () => state,
    // Changes are merged, so leaving out `resendAt` keeps the earlier time.
    setMobileNumber: (changes: Pick<State, 'mobileNumber' | 'resendAt'>) => updateState(changes),
  };
}

/**
 * A required verification may go ahead even if the next attempt lies in the future. Otherwise,
 * with a next attempt at 12:00, the result is false at 11:59 and true from 12:00 on. A date that
 * can't be parsed gives false, since comparing with NaN does.
 */
const mayAskForCode = (status?: string | null, nextAttempt?: string | null) =>
  status === MOBILE_VERIFICATION_STATUS.REQUIRED || !nextAttempt || Date.now() >= Date.parse(nextAttempt);

export function MobileVerificationProvider({
  initialNumber,
  children,
}: {
  initialNumber?: string;
  children: ReactNode;
}) {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  // The next screens have their own history entries, which don't contain the number.
  const [givenNumber] = useState(initialNumber);
  // `||` also passes over empty strings. The prefix comes last, so that the field at least starts
  // with the country's code.
  const stored = account?.numberToConfirm || account?.mobileNumber || account?.phonePrefix;
  const mobileNumber = givenNumber || stored || '';
  const isAvailable = mayAskForCode(
    account?.mobileVerificationStatus,
    account?.mobileVerificationNextAttempt,
  );
  // Holds only what the screens have set. These values win over the profile's, even if the profile
  // changes later.
  const [changed, setChanged] = useState<Partial<State>>({});
  const value = useMemo(
    () => ({
      state: { mobileNumber, isAvailable, ...changed },
      // Works from the latest changes, so two updates in a row don't lose each other's fields.
      updateState: (changes: Partial<State>) => setChanged((earlier) => ({ ...earlier, ...changes })),
      clearState: () => setChanged({}),
    }),
    [mobileNumber, isAvailable, changed],
  );
  return <MobileVerificationContext value={value}>{children}</MobileVerificationContext>;
}
