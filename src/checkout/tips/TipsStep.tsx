/*
 * The checkout step in which a tip is chosen: a preset percentage, none, a custom amount, or one
 * asked for on a terminal. Presets and no tip are saved at once, while custom amounts, terminals
 * and the split between people open routed dialogs. Which tile is marked is not stored but derived
 * on each render, first from a choice still being saved, then from a terminal that is waiting, and
 * last from the order itself.
 */
import { useState } from 'react';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { StepLayout } from '#src/checkout/new-sale/StepLayout.tsx';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import {
  PaymentMethodsSection,
  PaymentMethodsSkeleton,
  PaymentMethodTile,
} from '#src/checkout/payment-method/PaymentMethodTile.tsx';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { useTipping } from '#src/checkout/shared/useTipping.ts';
import { __ } from '#src/checkout/texts.ts';
import { ArrowsSplitIcon } from '#src/design-icons/ArrowsSplitIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { TerminalPaymentIcon } from '#src/design-icons/TerminalPaymentIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { OnboardingGuideAnchor } from '#src/shared-ui/onboarding/OnboardingGuideAnchor.tsx';
import { CustomTipModal } from './CustomTipModal.tsx';
import { EditTipsModal } from './EditTipsModal.tsx';
import { useOrderTipSplit, useSetTipAmount, useTippedPeople, useTipOptions } from './orderTips.ts';
import { activeTerminalsOf, SelectTerminalForTipModal } from './SelectTerminalForTipModal.tsx';
import { formatTipRecipients, joinNames } from './tipShares.ts';
import { CustomTipTile, PercentageTipTile } from './tipTiles.tsx';

/**
 * A function, so the text is looked up at render and not at import.
 */
const SELECT_TIP_LABEL = () => __('Select tip');

export function TipsStep() {
  // Until the context holds an order a skeleton takes the place of the choices, so TipChoices can
  // count on having one.
  const { order } = useCheckoutOrderContext();
  return (
    <StepLayout title={SELECT_TIP_LABEL()} takesFocus>
      <TipStepHeader />
      {order ? <TipChoices order={order} /> : <PaymentMethodsSkeleton />}
    </StepLayout>
  );
}

function TipStepHeader() {
  // An empty result, with nobody to name, selects the general wording.
  const employeeName = joinNames(useTippedPeople());
  return (
    <Text color="neutralFaded" css={{ marginBlockStart: '[-16px]' }}>
      {employeeName ? __('Select an amount for %{employeeName}', { employeeName }) : __('Select an amount')}
    </Text>
  );
}

function TipChoices({ order }: { order: CheckoutOrder }) {
  const { format } = useOrderMoney();
  const { isOfferedOnTerminal } = useTipping(order.locationId);
  const { executeSetTipAmount } = useSetTipAmount();
  const shares = useOrderTipSplit();
  const options = useTipOptions();
  // The choice being saved, which marks its tile before the order has changed. It is an object and
  // not a bare number so that two taps on the same amount can be told apart.
  const [onItsWay, setOnItsWay] = useState<{ amount: number }>();

  // Needed for No tip: choosing it leaves `selected` at 0, which alone would not count as done for
  // the guide.
  const [hasChosen, setHasChosen] = useState(false);

  async function choose(amount: number) {
    setHasChosen(true);
    const choice = { amount };
    setOnItsWay(choice);
    // The result is not looked at. Whatever it is, the mark falls back to the amount on the order
    // once the choice is cleared.
    await executeSetTipAmount({ orderId: order.id, amount: String(amount), dropIntendedTransactions: true });
    // Only the latest choice may clear the mark. After taps on 5 and then 10, the end of the first
    // save finds the object of the second and leaves it, so the mark does not jump away from 10
    // while that is still being saved.
    setOnItsWay((latest) => (latest === choice ? undefined : latest));
  }

  const terminals = activeTerminalsOf(order);
  // A choice made here ends the waiting notice at once, before the order is updated. A terminal id
  // that is not among the active ones finds nothing, and the saved tip is shown.
  const asking = onItsWay ? undefined : terminals.find(({ id }) => id === order.tipTerminalId);
  // Null while a terminal is waiting, so that not even No tip is marked. `??` matters because 0 is
  // a real choice: tapping No tip on an order with a tip of 5 has to give 0, not 5.
  const selected = asking ? null : (onItsWay?.amount ?? Number(order.totalTipAmount));
  // Neither null nor 0 is custom. With presets worth 8, 10 and 12, a tip of 9 marks the custom
  // tile and shows its amount there, while 10 marks the preset even if it was typed by hand.
  const isCustom = Boolean(selected) && !options.some(({ value }) => value === selected);
  // The percentage tiles receive null in place of 0, which leaves 0 to the No tip tile. The
  // terminal tile needs an active terminal as well as the location's setting, since its dialog
  // closes at once without one. The split is hidden while a terminal is waiting.
  return (
    <>
      <OnboardingGuideAnchor
        id="selectTip"
        isDone={hasChosen || selected !== 0}
        triggerComponent={({ ref }) => (
          <PaymentMethodsSection ref={ref}>
            {options.map(({ tippingPercentage, value }) => (
              <PercentageTipTile
                key={tippingPercentage}
                percentage={tippingPercentage}
                value={value}
                selectedTipAmount={selected || null}
                onClick={() => void choose(value)}
              />
            ))}
            <PaymentMethodTile
              name={__('No tip')}
              icon={<ProhibitIcon size="xl" />}
              checked={selected === 0}
              onClick={() => void choose(0)}
            />
            <CustomTipTile
              checked={isCustom}
              description={isCustom ? format(selected!) : undefined}
              onCustomAmountClick={() => CustomTipModal.navigateTo()}
            />
            {isOfferedOnTerminal && terminals.length > 0 && (
              <PaymentMethodTile
                name={__('Tip on terminal')}
                icon={<TerminalPaymentIcon size="xl" />}
                checked={Boolean(asking)}
                onClick={() => SelectTerminalForTipModal.navigateTo()}
              />
            )}
          </PaymentMethodsSection>
        )}
      />
      <output>
        {asking && (
          <Callout
            variant="accent"
            icon={TerminalPaymentIcon}
            title={__('Waiting for the client on %{name}', { name: asking.label })}
            description={__(
              'The client’s tip will appear here. If you don’t want to wait, enter it yourself.',
            )}
          />
        )}
        {!asking && shares.length > 0 && (
          <Callout
            icon={shares.length > 1 ? ArrowsSplitIcon : CoinIcon}
            description={formatTipRecipients(shares)}
            css={{ alignItems: 'center' }}
            suffix={
              <Button variant="secondary" size="s" onAction={() => EditTipsModal.navigateTo()}>
                {shares.length > 1 ? __('Edit split') : __('Split tip')}
              </Button>
            }
          />
        )}
      </output>
    </>
  );
}
