// The flow's whole state is in its address, so that a reload, Back, Forward and the bank's page lose nothing.
import { useEffect, useState } from 'react';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo, returnTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { AUTOMATED_MESSAGES_PATHS } from '#src/marketing/paths.ts';
import { keepWizardQueryParams } from '#src/shared-ui/wizard/keepWizardQueryParams.ts';

export const TOP_UPS_PATH = AUTOMATED_MESSAGES_PATHS.TOP_UPS.replace(/\/$/, '');

export const TOP_UP_METHOD = { AUTOMATIC: 'AUTOMATIC', MANUAL: 'MANUAL' } as const;
type TopUpMethod = keyof typeof TOP_UP_METHOD;

export const TOP_UP_WIZARD_STEPS = {
  SELECT_TOP_UP_METHOD: 'select',
  TOP_UP: 'topup',
  SELECT_PAYMENT_METHOD: 'payment',
  SUCCESSFULLY_TOPPED_UP: 'done',
} as const;

/** Every wizard keeps what begins with "wz-" from step to step. */
const NAMES = {
  topUpMethod: 'topUpMethod',
  product: 'product',
  amount: 'wz-amount',
  threshold: 'wz-threshold',
  /** What came of the payment. */
  entryId: 'wz-entry',
  from: 'wz-from',
} as const;
type Name = keyof typeof NAMES;
type Answers = Partial<Record<Name, string | undefined>>;

const toQuery = (answers: Answers) =>
  Object.fromEntries(Object.entries(answers).map(([name, value]) => [NAMES[name as Name], value]));

/** Parameters of other areas are taken neither to the bank nor out of the flow. */
export const KEPT_QUERY_KEYS = ['product'];
const ownQuery = () => keepWizardQueryParams(currentHistory().location.search, KEPT_QUERY_KEYS);

/** For `navigateTo` and `redirectTo`: keeps the flow's state. */
export const withAnswers = (answers: Answers) => ({
  queryParams: { ...Object.fromEntries(new URLSearchParams(ownQuery())), ...toQuery(answers) },
});

export const keepAnswers = (answers: Answers) =>
  redirectTo(currentHistory().location.pathname, withAnswers(answers));

function answersIn(search: string) {
  const query = new URLSearchParams(search);
  const answer = (name: Name) => query.get(NAMES[name]) ?? '';
  const method = answer('topUpMethod').toUpperCase();
  return {
    topUpMethod: method in TOP_UP_METHOD ? (method as TopUpMethod) : undefined,
    product: answer('product') || undefined,
    amount: answer('amount'),
    threshold: answer('threshold'),
    entryId: answer('entryId'),
    from: answer('from'),
  };
}

/** As the address has it now, also before the page has drawn it. */
export const currentAnswers = () => answersIn(currentHistory().location.search);

/** Ends the flow where it began, with whatever was open there. */
export const close = () =>
  returnTo(getSafeRedirectPath(currentAnswers().from, AUTOMATED_MESSAGES_PATHS.MARKETING_ROOT));

export function useTopUpWizard() {
  const search = useLocationValue((location) => location.search);
  return { ...answersIn(search), basePath: TOP_UPS_PATH, close };
}

/** A step's history entry lacks the state with which the flow was opened, so the address takes it over. */
export function useWayBackInAddress() {
  const [from] = useState(
    () => (currentHistory().location.state as { redirectFrom?: string } | null)?.redirectFrom,
  );
  useEffect(() => {
    const isFromMissing = from !== undefined && !currentAnswers().from;
    if (isFromMissing) keepAnswers({ from });
    else if (ownQuery() !== currentHistory().location.search) keepAnswers({});
  }, [from]);
}
