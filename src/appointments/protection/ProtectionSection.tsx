/*
 * Works out, inside the appointment drawer, which payment policy the appointment will have after
 * saving, and lets staff remove, apply or edit it. Four sources are combined: the business's
 * setting, the fees for the current prices, the policy stored with the appointment and the choice
 * made in the drawer. Fees are requested once there is a setting and a priced order.
 * ProtectionSection reduces all this to one card, and a container below it draws the request to
 * the client. Choices are kept in the drawer's details, not here, so the parts that read them stay
 * in step.
 */
import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useIsAppointmentInPast } from '#src/appointments/booking-items/appointmentTimes.ts';
import type { ProtectionChoice } from '#src/appointments/booking-items/BookingItem.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { useAppointmentPrices } from '#src/appointments/prices/AppointmentPrices.ts';
import { __ } from '#src/appointments/texts.ts';
import { Section } from '#src/appointments/view-drawer/Section.tsx';
import type { ProtectionStrategy } from '#src/appointments/wire.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { appointmentProtectionSetting } from '#src/payment-processing/shared/paymentPolicy.graphql.ts';
import { getAutoCancellationSummaryLine } from '#src/payment-processing/shared/PaymentPolicySummaryList.tsx';
import {
  PROTECTION_STRATEGY_DESCRIPTIONS,
  PROTECTION_STRATEGY_ICONS,
  PROTECTION_STRATEGY_TITLES,
} from '#src/payment-processing/shared/policyOptions.ts';
import {
  isActiveDeposit,
  useAppliedAppointmentProtection,
  useAppointmentDeposits,
  useShouldAskForNewProtection,
} from './appliedProtection.ts';
import { titleOfProtection } from './AppliedProtectionSection.tsx';
import { ClientContactNotice } from './ClientContactNotice.tsx';
import { PolicyEditorModal } from './PolicyEditorModal.tsx';
import { useProtectionDescriptionMap } from './policyLines.tsx';
import {
  InStoreDepositCard,
  PROTECTION_CARD_ACTIONS as ACTIONS,
  ProtectionCard,
  ProtectionFailure,
  ProtectionLine,
  ProtectionSectionSkeleton,
} from './ProtectionCard.tsx';
import {
  type AppointmentProtectionFees,
  useAppointmentProtectionFees,
  useInStoreDepositAvailability,
} from './protectionFees.ts';

/** The policy chosen for this client. If none was chosen, the server applies the business's policy. */
function useProtectionChoice() {
  // A choice is kept with the client it was made for and ignored for anybody else. If the policy
  // is removed for one client and another is then picked, the choice reads as undefined; going
  // back to the first client brings it back, as long as nothing has replaced it.
  const { appointmentDetails, changeDetails } = useAppointmentDrawer();
  const { protection, customerId } = appointmentDetails;
  // Replaces the earlier choice as a whole. Callers that want to keep a part of it, such as an
  // edited fee, have to spread the current choice; removing the policy drops those parts on
  // purpose.
  const choose = (chosen: Omit<ProtectionChoice, 'customerId'>) =>
    changeDetails({ protection: { ...chosen, customerId } });
  return {
    choice: protection?.customerId === customerId ? protection : undefined,
    choose,
    removeProtection: () => choose({ strategy: 'NO_PROTECTION' }),
  };
}

/**
 * JSX can't take an indexed expression as a tag, hence the capitalised variable.
 */
function iconOf(strategy: ProtectionStrategy) {
  const ItsIcon = PROTECTION_STRATEGY_ICONS[strategy];
  return <ItsIcon />;
}

/** The policy that the appointment will get when it is saved. Hidden if the business has none. */
export function ProtectionSection() {
  const { appointmentDetails, appointmentId } = useAppointmentDrawer();
  const { bookingItems: bookedItems, customerId } = appointmentDetails;
  // State keeps the client of the first render, so later changes in the drawer can be compared
  // with it.
  const [firstCustomerId] = useState(customerId);
  const { lines: prices, order, hasFailed: hasNoPrices, retry: recalculate } = useAppointmentPrices();
  const isPastAppointment = useIsAppointmentInPast();
  const { choice, choose, removeProtection } = useProtectionChoice();
  const { getDescriptionMap } = useProtectionDescriptionMap();

  const [{ data, error: settingError }, readSetting] = useGatewayQuery({
    query: appointmentProtectionSetting,
    requestPolicy: 'cache-and-network',
  });
  // Until the setting has been read it counts as no policy. That holds back the request for fees,
  // and the section stays hidden unless the appointment has a stored policy.
  const hasPolicy = (data?.appointmentProtectionSetting?.strategy ?? 'NO_PROTECTION') !== 'NO_PROTECTION';
  const { appointmentProtectionFees: fees, ...feesRead } = useAppointmentProtectionFees({
    bookedItems,
    prices,
    customerId,
    pause: !hasPolicy || !order,
  });
  // Fees depend on the prices.
  const { error, retry } = !order && hasNoPrices ? { error: hasNoPrices, retry: recalculate } : feesRead;
  const { appliedAppointmentProtection: stored, ...storedRead } = useAppliedAppointmentProtection({
    appointmentId,
  });
  // False for a new appointment, which has no earlier client to compare with. The next two values
  // build on it.
  const isSameClient = Boolean(appointmentId) && customerId === firstCustomerId;
  // A stored policy carries over only for the same client and if it wasn't refunded. In the other
  // cases the appointment is treated as having none yet.
  const applied = isSameClient && stored?.status !== 'REFUNDED' ? stored : null;
  // Needs an earlier client. If an existing appointment goes from one client to another, applied
  // is null and this is true; if it had no client before, nobody is losing it and this is false.
  const isHandedOver = Boolean(appointmentId && firstCustomerId) && !isSameClient;
  // Deposits matter here just for the notice about returning them, so the appointment is passed on
  // after a handover and null otherwise.
  const { deposits } = useAppointmentDeposits({ appointmentId: isHandedOver ? appointmentId : null });
  const returnNotice = deposits.some(isActiveDeposit) && (
    <Callout variant="warning" description={__('The deposit will be refunded to the client who paid it.')} />
  );
  // Compares the total that the stored policy was based on with the current one. Without a policy
  // that carries over, neither total is passed.
  const { shouldAskForNewProtection } = useShouldAskForNewProtection({
    appointmentId,
    customerId,
    isPastAppointment,
    initialAppointmentTotalPrice: applied?.total,
    newAppointmentTotalPrice: applied && order?.totalAmount,
  });
  // The policy applies when the appointment is saved, even if it can't be shown.
  if (!data && settingError)
    return (
      <Section title={__('Payment policy')}>
        <ProtectionFailure
          text={__('This appointment’s policy couldn’t be loaded.')}
          onRetry={() => readSetting({ requestPolicy: 'network-only' })}
        />
      </Section>
    );
  // An appointment keeps its own policy on view even if the business has since turned its setting
  // off. With neither, all that can remain is the notice about the deposit, and without that
  // nothing is drawn.
  if (!hasPolicy && !applied)
    return returnNotice && <Section title={__('Payment policy')}>{returnNotice}</Section>;

  // Stays NO_PROTECTION until the fees have arrived, so the strategy can't be relied on before
  // then. The placeholder further down covers that gap.
  const strategy = (hasPolicy && fees?.strategy) || 'NO_PROTECTION';
  const asksAgain = shouldAskForNewProtection && strategy !== 'NO_PROTECTION' && !applied?.hasPrepayment;
  // Looks at stored and not at applied, because money that was paid matters whatever is chosen in
  // the drawer. After a handover it is false, and the notice about the refund takes over.
  const holdsMoney =
    !isHandedOver &&
    stored?.status === 'CONFIRMED' &&
    (stored.strategy === 'DEPOSIT' || stored.hasPrepayment);
  // Money that was paid keeps the confirmed card, whatever has been chosen and even if the price
  // went up. A confirmation by card gives way to a new choice or to a repeated request: if the
  // total rises enough to ask again, this is false and the new request is drawn instead.
  const confirmed = holdsMoney ? stored : !choice && !asksAgain && applied?.status === 'CONFIRMED' && applied;

  // The first reason that fits is shown, so a missing client is named before a past date.
  // Undefined means that nothing stands in the way of a policy.
  function whyNone() {
    if (!customerId) return __('Add a client to apply the payment policy');
    if (isPastAppointment) return __('The policy can’t be applied to past appointments');
    return strategy === 'NO_PROTECTION' ? __('The policy doesn’t apply to this appointment') : undefined;
  }

  // The first match wins: a failed read of the stored policy, a confirmed policy, failed fees, a
  // request to the client, and last the card saying that there is no policy.
  function draw() {
    if (storedRead.error)
      return (
        <ProtectionFailure
          text={__('This appointment’s policy couldn’t be loaded.')}
          onRetry={storedRead.retry}
        />
      );
    // Comes before the error of the fees, because a confirmed policy can be shown without them. It
    // can't be removed from here while it holds money.
    if (confirmed)
      return (
        <ProtectionCard
          icon={iconOf(confirmed.strategy)}
          title={titleOfProtection(confirmed)}
          description={getDescriptionMap(confirmed)[confirmed.strategy]}
          actions={[!holdsMoney && { ...ACTIONS.REMOVE_POLICY, onAction: removeProtection }]}
        />
      );
    if (error)
      return (
        <ProtectionFailure
          text={__('The fees couldn’t be calculated. Your policy still applies.')}
          onRetry={retry}
        />
      );
    const reason = whyNone();
    // A choice decides by itself, unless it is NO_PROTECTION. Without one, a request is due if a
    // policy carries over, or if the appointment is new or has changed clients. An existing
    // appointment whose client has no policy therefore isn't given one unasked; it gets the button
    // for applying it.
    if (fees && !reason && (choice ? choice.strategy !== 'NO_PROTECTION' : applied || !isSameClient)) {
      // The stored policy supplies values just while it has the same strategy as the current fees
      // and nothing was chosen in the drawer.
      const kept = applied?.strategy === strategy && !choice ? applied : undefined;
      // The name of the fee that this strategy uses, needed both to read the amount and to
      // overwrite it below.
      const ownFee = strategy === 'DEPOSIT' ? 'depositAmount' : 'cancellationFeeAmount';
      // A fee edited in the drawer comes first, then the stored one if it was set for this
      // appointment, then the business's. With 20 from the business and an own stored fee of 15,
      // the result is 15; an edit to 10 makes it 10. Without hasOwnFee the stored amount is
      // ignored and 20 applies.
      const feeAmount = choice?.ownPolicy?.feeAmount ?? (kept?.hasOwnFee ? kept : fees)[ownFee];
      // Picks the source first and reads the deadline from it afterwards. An edited policy without
      // automatic cancellation therefore stays without it and doesn't fall back to the business's
      // deadline.
      const { autoCancellation } = choice?.ownPolicy ?? kept ?? fees;
      return (
        <>
          {asksAgain && (
            <Callout
              variant="warning"
              description={__(
                'The price has gone up, so the client will be asked to confirm with their card again.',
              )}
            />
          )}
          <ProtectionStrategySectionContainer
            fees={{ ...fees, [ownFee]: feeAmount, autoCancellation }}
            total={order?.totalAmount ?? '0'}
          />
        </>
      );
    }
    // The button appears if there is no reason against a policy, which also means that the fees
    // have given a strategy. It stores the strategy alone, so the policy starts again from the
    // business's values.
    return (
      <ProtectionCard
        icon={iconOf('NO_PROTECTION')}
        title={PROTECTION_STRATEGY_TITLES.NO_PROTECTION()}
        description={reason ?? PROTECTION_STRATEGY_DESCRIPTIONS.NO_PROTECTION()}
        suffix={
          !reason && (
            <Button variant="secondary" size="s" onAction={() => choose({ strategy })}>
              {__('Apply policy')}
            </Button>
          )
        }
      />
    );
  }

  // A missing fee holds up the section only if a policy applies, nothing has failed and no
  // confirmed policy can be shown meanwhile. This includes the time spent waiting for the prices.
  if (storedRead.loading || (hasPolicy && !fees && !error && !confirmed))
    return <ProtectionSectionSkeleton />;
  return (
    <Section title={__('Payment policy')}>
      {returnNotice}
      {draw()}
    </Section>
  );
}

/** What the client will be asked for. */
function ProtectionStrategySectionContainer({
  fees,
  total,
}: {
  /**
   * Already merged with the stored or edited values by the caller, so the card, the editor and the
   * counter deposit start from the same amounts.
   */
  fees: AppointmentProtectionFees;
  total: string;
}) {
  const { strategy, autoCancellation: auto } = fees;
  const { appointmentDetails, appointmentId, locationId } = useAppointmentDrawer();
  const { customerId } = appointmentDetails;
  const { canCheckoutSales } = usePermissions();
  const { choice, choose, removeProtection } = useProtectionChoice();
  const description = useProtectionDescriptionMap().getDescriptionMap(fees)[strategy];
  // The deposit amount is passed on for people who may check out sales, and undefined for others.
  // The answer decides whether collecting at the counter is offered.
  const { isAbleToPayUpfront } = useInStoreDepositAvailability({
    customerId,
    locationId,
    requestedAmount: canCheckoutSales ? fees.depositAmount : undefined,
  });
  const edit = () => PolicyEditorModal.navigateTo();

  // Choosing to collect at the counter spreads the current choice, so an edited fee survives, and
  // applying an edit does the same, so the counter stays chosen. The contact notice is left out in
  // that case, as no request goes to the client. Its key gives each client a fresh load and a
  // closed form. The editor's route sits outside the condition because both cards open it.
  return (
    <>
      {choice?.isCollectedInStore ? (
        <InStoreDepositCard description={description} onEdit={edit} onRemove={removeProtection} />
      ) : (
        <>
          <ProtectionCard
            icon={iconOf(strategy)}
            title={PROTECTION_STRATEGY_TITLES[strategy]()}
            description={description}
            actions={[
              { ...ACTIONS.EDIT_POLICY, onAction: edit },
              { ...ACTIONS.REMOVE_POLICY, onAction: removeProtection },
            ]}
          >
            <ProtectionLine>
              {auto
                ? getAutoCancellationSummaryLine(auto.deadlineWindowInHours, auto.variant)
                : PROTECTION_STRATEGY_DESCRIPTIONS[strategy]()}
            </ProtectionLine>
            {strategy === 'DEPOSIT' && appointmentDetails.bookingSequence && (
              <ProtectionLine>
                {__('The deposit is only for this appointment, not for the later ones in the series.')}
              </ProtectionLine>
            )}
          </ProtectionCard>
          {isAbleToPayUpfront && (
            <Button
              variant="secondary"
              shape="pill"
              css={{ alignSelf: 'flex-start' }}
              onAction={() => choose({ ...choice, strategy, isCollectedInStore: true })}
            >
              {__('Collect deposit now')}
            </Button>
          )}
          {customerId && <ClientContactNotice key={customerId} customerId={customerId} />}
        </>
      )}
      <PolicyEditorModal.Route
        fees={fees}
        total={total}
        isEditingAppointment={Boolean(appointmentId)}
        onApply={(ownPolicy) => choose({ ...choice, strategy, ownPolicy })}
      />
    </>
  );
}
