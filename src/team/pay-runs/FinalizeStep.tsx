/*
 * Renders the last wizard step: it turns the chosen people, kinds and pay methods into one pay run
 * request, shows the sums of that request and sends it when the button is pressed. The press runs
 * through withTwoFactor, then send, then withKey, and ends in finalizePayRun. A request that got
 * no answer is kept in state and takes the place of the props, so the figures on screen and the
 * next attempt stay the same. Refusals are sorted into a password field, a callout or a general
 * error report, and success leaves for the activity tab.
 */
import { useRef, useState } from 'react';
import { useTwoFactorRequest } from '#src/accounts/user-account/useTwoFactorRequest.tsx';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { EarlierWriteArrivedError } from '#src/core/graphql/writeKeys.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { PasswordField } from '#src/design-system/fields/PasswordField.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { addAmounts } from '#src/localisation/money/money.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { reportStaffError } from '#src/team/data/reportStaffError.ts';
import { labelOfPayMethod } from '#src/team/pay-methods/payMethods.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { __, n__ } from '#src/team/texts.ts';
import { PAY_RUN_ERRORS, TEAM_MEMBER_PAY_METHODS } from '#src/team/wire.ts';
import { openTotalOf } from './payRunItems.ts';
import type { PayRunPeriodChoice } from './PayRunPeriodFilter.tsx';
import type { PayMethodChoice } from './payRunSteps.ts';
import { finalizePayRun, type NewPayRun } from './payRuns.ts';
import { formatPayrunPeriod, labelOfCompensationType } from './payWords.ts';
import type { PayRunStepProps } from './SummaryStep.tsx';

interface FinalizeStepProps extends PayRunStepProps, Pick<PayRunPeriodChoice, 'period'> {
  location: { id: string; name: string };
  /**
   * Keyed by employeeId. Every chosen item needs an entry, because the lookup below asserts that
   * one exists and would throw while rendering without it.
   */
  methods: Record<string, PayMethodChoice>;
  /** Called once the pay run is finished, so that leaving needs no confirmation. */
  onDone: () => void;
  /**
   * Called when the server refuses because the totals changed, so that the parent can react. Its
   * result is ignored.
   */
  onRefused: () => unknown;
}

/** The first message of a refusal; nothing when no answer came. */
function refusalIn(error: unknown) {
  // Object() turns null or undefined into an empty object, so reading the property cannot throw on
  // an odd rejection. An error without graphQLErrors, such as a lost connection, falls back to an
  // empty list and yields undefined.
  const { graphQLErrors = [] } = Object(error) as { graphQLErrors?: readonly { message: string }[] };
  return graphQLErrors[0]?.message;
}

/** Closes the period and pays the amounts shown, with one press. */
export function FinalizeStep({
  chosen,
  items,
  kinds,
  waiting,
  period,
  location,
  methods,
  onDone,
  onRefused,
}: FinalizeStepProps) {
  const { money } = useBusinessFormats();
  const withKey = useIdempotencyKey<NewPayRun>(() => false);
  // If no answer came, it is unknown whether people have been paid. The same request is then sent again, even if new
  // earnings have come in.
  const [unanswered, setUnanswered] = useState<NewPayRun>();
  // Holds the name of the error, not its wire value, and is cleared at the start of each press so
  // that an old callout doesn't stay beside a new attempt.
  const [problem, setProblem] = useState<keyof typeof PAY_RUN_ERRORS>();
  const { withTwoFactor, twoFactorDialog } = useTwoFactorRequest();
  // Money that leaves the wallet needs the sender's password and a code. Neither is kept in view state.
  const proof = useRef<Pick<NewPayRun, 'password' | 'twoFactorRunToken'>>({});
  // Stays undefined until the server turns down a request for its password, so the password field
  // is hidden on the first press. 'missing' shows the field without an error, 'wrong' shows it
  // with one.
  const [refusedPassword, setRefusedPassword] = useState<'missing' | 'wrong'>();

  // A kept request wins over the current props. Everything derived from input below, meaning the
  // total, the rows per pay method and the number of people, then describes what will really be
  // sent again.
  const input: NewPayRun = unanswered ?? {
    periodId: period?.startDate ?? '',
    locationId: location.id,
    compensationTypes: [...kinds],
    payments: chosen.map((item) => {
      // The method and the setDefault flag come from the person's entry in methods, while the
      // amount covers just the selected kinds.
      const { paymentMethod = '', setDefault } = methods[item.employeeId]!;
      return { employeeId: item.employeeId, amount: openTotalOf(item, kinds), paymentMethod, setDefault };
    }),
  };
  const total = addAmounts(...input.payments.map(({ amount }) => amount));
  // One entry per pay method, in the order in which the methods first occur. Payments of 10, 20
  // and 5 with methods A, B and A give two rows: A with 15 and B with 20.
  const ways = [...Map.groupBy(input.payments, ({ paymentMethod }) => paymentMethod)];
  // One payment that isn't OFFLINE is enough to make this true. It decides whether a refused
  // password may bring up the password field.
  const isFromWallet = ways.some(([way]) => way !== TEAM_MEMBER_PAY_METHODS.OFFLINE);
  // People whose deductions exceed their earnings: -12.50 is listed, 0 is not. They are taken from
  // items rather than chosen, and their presence keeps the button enabled even when there is no
  // payment to make.
  const owing = items.filter((item) => Number(openTotalOf(item, kinds)) < 0);

  async function finalize() {
    setProblem(undefined);
    async function send(twoFactorRunToken?: string) {
      // The password typed earlier is kept, while the token is replaced on every call, also by
      // undefined, so a token from a former attempt can't linger. The ref must be updated before
      // the request below spreads it.
      proof.current = { ...proof.current, twoFactorRunToken };
      // withKey is given the input without password or token. Correcting the password therefore
      // doesn't change the content that the idempotency key is asked for.
      await withKey(input, (idempotencyKey) =>
        finalizePayRun({ ...input, ...proof.current, idempotencyKey }),
      );
    }
    try {
      // The earlier token is handed over again just when a request went unanswered. In other cases
      // this is undefined and the attempt starts without one.
      const isSent = await withTwoFactor(send, (unanswered && proof.current.twoFactorRunToken) ?? undefined);
      // A falsy result ends the press quietly: no toast, no redirect, and the step stays as it
      // was.
      if (!isSent) return;
    } catch (error) {
      const refusal = refusalIn(error);
      // This comes before the branches below because several of them return. A message proves that
      // the server answered, so the kept request is dropped and the next one is built from current
      // figures. Without a message the exact input is kept for the next press.
      setUnanswered(refusal ? undefined : input);
      // The same error code covers both an absent and an incorrect password, so what was typed
      // tells them apart.
      if (hasApiErrorCode(error, SIGN_IN_ERRORS.WRONG_PASSWORD))
        return setRefusedPassword(proof.current.password ? 'wrong' : 'missing');
      if (refusal === PAY_RUN_ERRORS.CHANGED) {
        setProblem('CHANGED');
        return void onRefused();
      }
      if (refusal === PAY_RUN_ERRORS.FUNDS) return setProblem('FUNDS');
      if (error instanceof EarlierWriteArrivedError) return;
      return reportStaffError(
        error,
        __('The pay run couldn’t be finalized. Everything you chose is still here. Please try again.'),
        { area: 'staff-pay-runs' },
      );
    }
    // Has to come before the redirect, which would otherwise still count as leaving an unfinished
    // pay run.
    onDone();
    toastService.addSuccessToast(__('Pay run finalized'));
    redirectTo(TEAM_PATHS.PAY_RUNS_OVERVIEW, { keepQueryParams: true, queryParams: { tab: 'activity' } });
  }

  return (
    <WizardStepFrame
      title={__('Finalize the pay run')}
      subtitle={__(
        'This closes the pay period for the team members you’re paying. Anything they earn from now on will be paid in the next pay run.',
      )}
      waiting={waiting}
      goToNextButtonLabel={__('Finalize pay run')}
      nextButton={{ onAction: finalize, isDisabled: !period || (!input.payments.length && !owing.length) }}
    >
      {problem === 'FUNDS' && (
        <Callout
          role="alert"
          variant="warning"
          title={__('There isn’t enough money in your wallet')}
          description={__('No one was paid. Top up the location’s wallet, or choose to pay manually.')}
        />
      )}
      {problem === 'CHANGED' && (
        <Callout
          role="alert"
          variant="warning"
          title={__('The totals have changed')}
          description={__(
            'Someone was paid in the meantime, or new sales or hours were added. This pay run hasn’t paid anyone yet. Check the new totals, then try again.',
          )}
        />
      )}
      {refusedPassword && isFromWallet && (
        <PasswordField
          key={refusedPassword}
          autoFocus
          label={__('Your password')}
          description={__('Enter your password to send money from the location’s wallet.')}
          autoComplete="current-password"
          error={refusedPassword === 'wrong' && __('This password is incorrect')}
          onChange={({ target }) => {
            // Changes the ref without a render. The next press picks the value up when send
            // spreads proof.current.
            proof.current.password = target.value;
          }}
        />
      )}
      {twoFactorDialog}
      <DescriptionList>
        <DescriptionList.Item
          direction="row"
          title={__('Pay period')}
          description={formatPayrunPeriod(period?.startDate, period?.endDate)}
        />
        <DescriptionList.Item direction="row" title={__('Location')} description={location.name} />
        <DescriptionList.Item
          direction="row"
          title={__('Types of pay')}
          description={kinds.map(labelOfCompensationType).join(comma())}
        />
        <DescriptionList.Item
          direction="row"
          title={__('Team members')}
          description={n__('%{count} team member', '%{count} team members', input.payments.length)}
        />
        {ways.map(([way, payments]) => (
          <DescriptionList.Item
            key={way}
            direction="row"
            title={labelOfPayMethod(way)}
            description={money(addAmounts(...payments.map(({ amount }) => amount)))}
          />
        ))}
        <DescriptionList.Item
          direction="row"
          title={__('Total')}
          description={<strong>{money(total)}</strong>}
        />
      </DescriptionList>
      {owing.length > 0 && (
        <Callout
          description={__(
            'Deductions were higher than earnings for %{names}. The difference will be deducted in the next pay run.',
            {
              names: owing.map(({ employeeName }) => employeeName).join(comma()),
            },
          )}
        />
      )}
    </WizardStepFrame>
  );
}
