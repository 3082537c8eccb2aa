/*
 * Lays out the icon, text, help link and actions for one payment status, and calls the exit
 * callback shortly after the payment is complete. Completion and leaving are separate: a complete
 * payment loses its actions at once, but the step stays until there is a sale ID or the caller
 * says that none is needed. The caller supplies the status and the list of states it is looked up
 * in.
 */
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { __, html__ } from '#src/checkout/texts.ts';
import { PAYMENT_STATUSES } from '#src/checkout/wire.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css, keyframes } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { PAYMENTS_PROVIDER } from '#src/payment-processing/wire.ts';
import { PaymentStatusAnimation, type PaymentStepState } from './PaymentStatusAnimation.tsx';
import { PaymentStepLayout } from './PaymentStepLayout.tsx';

/** Long enough to see the check. */
const EXIT_DELAY = 750;

/**
 * Has no end frame, so the animation ends at the element's own opacity.
 */
const fadeIn = keyframes({ from: { opacity: 'transparent' } });
/**
 * The element with this class is keyed by the title. A new title remounts it and plays the fade
 * again, while a new description under the same title changes without one.
 */
const words = css({
  display: 'grid',
  gap: '100',
  maxWidth: '[400px]',
  textWrap: 'balance',
  animation: `[${fadeIn} {durations.short.l} {easings.easeOut}]`,
});

interface PaymentStatusStepProps {
  status: string;
  states: readonly PaymentStepState[];
  title: string;
  description?: ReactNode;
  /** Called a moment after the payment is complete, once there is a sale or none is needed. */
  onExit?: () => void;
  /**
   * May arrive after the status is already complete; the exit waits for it unless flowWithoutSale
   * is set.
   */
  saleId?: string | null;
  flowWithoutSale?: boolean;
  /**
   * Not enough to show the fee callout: paymentsProvider has to match as well.
   */
  containsCancellationNoShowFees?: boolean;
  paymentsProvider?: string;
  /**
   * Replaces the default text of the fee callout and has no effect while the callout is hidden.
   */
  infoMessage?: string;
  /**
   * Falls back to the payments help page when left out. An empty value removes the help line.
   */
  externalLink?: string;
  /** The actions, which disappear when the payment is complete. */
  children?: ReactNode;
}

/** The status of a payment: an icon, a short text and actions. */
export function PaymentStatusStep({
  status,
  states,
  title,
  description,
  onExit,
  saleId,
  flowWithoutSale = false,
  containsCancellationNoShowFees,
  paymentsProvider,
  infoMessage,
  externalLink = HELP_CENTER_LINKS.PAYMENTS,
  children,
}: PaymentStatusStepProps) {
  // Callers with their own list of states may pass the literal 'COMPLETED', so it counts next to
  // the shared constant.
  const isDone = status === PAYMENT_STATUSES.COMPLETED || status === 'COMPLETED';
  // With a complete status, no sale ID and flowWithoutSale false, isDone is true and this is
  // false: the check is visible, the actions are gone, and the step waits. When the sale ID comes,
  // this turns true and the timer starts.
  const isLeaving = isDone && (Boolean(saleId) || flowWithoutSale);
  // Calls the latest onExit without making it a dependency of the effect. Otherwise a parent that
  // passes a new function on each render would restart the timer every time.
  const exit = useEffectEvent(() => onExit?.());
  // Depends on a boolean, so further renders within the 750 ms don't delay the exit. Unmounting,
  // or a status that is no longer complete, clears the timer and the callback isn't called.
  useEffect(() => {
    if (!isLeaving) return undefined;
    const timer = setTimeout(() => exit(), EXIT_DELAY);
    return () => clearTimeout(timer);
  }, [isLeaving]);

  const helpLink = (text: ReactNode) => <Link text={text} linkTo={externalLink} isExternal />;
  return (
    <PaymentStepLayout>
      <PaymentStepLayout.Icon>
        <PaymentStatusAnimation status={status} states={states} />
      </PaymentStepLayout.Icon>
      <PaymentStepLayout.Content applySidePadding={false}>
        <div key={title} className={words}>
          <Text as="h2" font="header-l-semibold" align="center" overflow="break" qaType="step-header">
            {title}
          </Text>
          {description && (
            <Text color="neutralFaded" align="center" qaType="step-description">
              {description}
            </Text>
          )}
        </div>
        {containsCancellationNoShowFees && paymentsProvider === PAYMENTS_PROVIDER.ADYEN && (
          <Callout
            variant="warning"
            qaType="info-message"
            description={
              infoMessage ??
              __('Due to the payment failure you won’t be charged any fees for this appointment.')
            }
          />
        )}
      </PaymentStepLayout.Content>
      {externalLink && (
        <Text font="body-xs-regular" color="neutralFaded" align="center">
          {html__('Having trouble? <a>Get help</a>', null, { a: helpLink })}
        </Text>
      )}
      {!isDone && (
        <PaymentStepLayout.Actions qaType="payment-processing-step">{children}</PaymentStepLayout.Actions>
      )}
    </PaymentStepLayout>
  );
}
