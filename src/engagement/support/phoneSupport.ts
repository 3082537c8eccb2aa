// The line to call, and the code by which the specialist knows who it is.
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { SUPPORT_DRAWER_PATHS } from '#src/core/paths/generalPaths.ts';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { PREMIUM_SUPPORT_GRAPHQL_URL, premiumSupportGraphqlClient } from './premiumSupportClient.tsx';
import { Otp, PhoneSupportEnabled, SupportPhoneNumber } from './support.graphql.ts';

/**
 * Both parts are optional because an empty object stands for "no code yet", which the expiry
 * calculation treats as expired.
 */
export interface SupportCode {
  otp?: string | null;
  expiresAt?: string | null;
}

/**
 * The pause between two readings of the clock in useOtpExpiry.
 */
const TICK = 300;

/** Null until it is known, and if it can't be found out. */
export function usePhoneSupportEnabled() {
  const userId = useSelector(userAccountSelectors.getUserAccount)?.id;
  // The read is tied to the user's id, so a change of account asks again.
  const { data, isLoading } = useNewestRead(userId, () =>
    orFail(premiumSupportGraphqlClient().query(PhoneSupportEnabled, {}).toPromise()),
  );
  // Without a user id this still counts as fetching. Otherwise the null would look like a final
  // "can't be found out" while the account is merely not there yet.
  return {
    fetching: !userId || isLoading,
    phoneSupportEnabled: data?.phoneSupportEnabled.enabled ?? null,
  };
}

export function useSupportPhoneNumber() {
  // The query goes through the gateway hook, but the context sends it to the support service's own
  // address. Network-only keeps an old code from being taken out of the cache.
  const [{ data, fetching, error }, askAgain] = useGatewayQuery({
    query: SupportPhoneNumber,
    variables: {},
    requestPolicy: 'network-only',
    context: { url: PREMIUM_SUPPORT_GRAPHQL_URL },
  });
  // Until there is data, the empty object makes all three undefined instead of throwing.
  const { phoneNumber, otp, expiresAt } = data?.supportPhoneNumber ?? {};
  return {
    fetching,
    error,
    supportNumber: phoneNumber,
    existingOtp: { otp, expiresAt } as SupportCode,
    // The wrapper drops arguments, so a click event can't end up as the query's options.
    retry: () => askAgain(),
  };
}

/** If no code can be created, a view says so. */
export function useGenerateOtp() {
  const { navigateToInDrawer } = useDrawerNavigation();
  const [fetching, setFetching] = useState(false);
  const [generatedOtp, setGeneratedOtp] = useState<SupportCode>({});

  async function fetchOtp() {
    setFetching(true);
    // urql's toPromise resolves with the error inside the result instead of rejecting, so the
    // reset of fetching below is reached after a failed request too.
    const { data, error } = await premiumSupportGraphqlClient().query(Otp, {}).toPromise();
    if (data?.otp) setGeneratedOtp({ otp: data.otp.otp, expiresAt: data.otp.expiresAt });
    if (error || !data?.otp) navigateToInDrawer(SUPPORT_DRAWER_PATHS.CODE_UNAVAILABLE);
    setFetching(false);
  }
  return { fetchOtp, fetching, generatedOtp };
}

/**
 * Milliseconds until the code expires, negative afterwards. A code without an expiry has 0 left
 * and so counts as expired.
 */
const timeLeft = ({ expiresAt }: SupportCode, now: number) => (expiresAt ? Date.parse(expiresAt) - now : 0);

/** An existing code is valid until it expires; after that, the newly requested one counts. */
export function useOtpExpiry({
  existingOtp,
  generatedOtp,
}: {
  existingOtp: SupportCode;
  generatedOtp: SupportCode;
}) {
  // Date.now is handed over uncalled: React runs it once, for the first render.
  const [now, setNow] = useState(Date.now);
  useInterval(() => setNow(Date.now()), TICK);
  // With an existing code that has 10 seconds left, that one is shown. Once its time reaches 0 the
  // generated code takes over, and while that is still {} the result is expired with 0 seconds.
  const shown = timeLeft(existingOtp, now) > 0 ? existingOtp : generatedOtp;
  const left = timeLeft(shown, now);
  // The flag uses exact milliseconds and the seconds are rounded: with 400 ms left, secondsLeft is
  // already 0 while otpExpired is still false.
  return { otpExpired: left <= 0, otp: shown.otp, secondsLeft: Math.max(0, Math.round(left / 1000)) };
}
