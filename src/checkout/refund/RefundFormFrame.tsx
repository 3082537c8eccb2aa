import { type ReactNode, type SyntheticEvent, useEffect, useId, useRef } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';

const fields = css({ display: 'flex', flexDirection: 'column', gap: '250' });

export function useMoneyText() {
  const { formatPrice } = usePriceFormatter();
  return (price: string) => formatPrice({ price });
}

interface RefundFormFrameProps {
  amount: string;
  /** How the amount is divided, if it is refunded in more than one way. */
  sharesText?: string;
  /** The method that receives the refund. */
  methodName: string;
  /** What else it does: see `refundEffects`. */
  effects?: readonly string[];
  /** Some of the effects are money, too. */
  givesCash?: boolean;
  /** Shows the errors, and tells whether there are none. */
  validate: () => boolean;
  onRefund: () => unknown;
  /** Why the last attempt failed. */
  problem?: string;
  children: ReactNode;
}

/** The body and footer of a refund dialog. It asks for confirmation before any money is refunded. */
export function RefundFormFrame({
  amount,
  sharesText,
  methodName,
  effects = [],
  givesCash = false,
  validate,
  onRefund,
  problem,
  children,
}: RefundFormFrameProps) {
  const formId = useId();
  const form = useRef<HTMLFormElement>(null);
  const isAsking = useRef(false);
  const money = useMoneyText()(amount);
  useEffect(() => {
    if (problem) form.current?.firstElementChild?.scrollIntoView({ block: 'nearest' });
  }, [problem]);

  function submit(event: SyntheticEvent) {
    event.preventDefault();
    if (isAsking.current) return;
    if (!validate())
      return void requestAnimationFrame(() =>
        form.current?.querySelector<HTMLElement>('[aria-invalid="true"]')?.focus(),
      );
    isAsking.current = true;
    const sentence = sharesText
      ? __('You’re refunding %{shares}.', { shares: sharesText })
      : __('%{amount} will be refunded to %{method}.', { amount: money, method: methodName });
    const settle = () => (isAsking.current = false);
    confirm({
      title: __('Refund %{amount}?', { amount: money }),
      content: [
        ...(Number(amount) || givesCash ? [] : [__('No money will be refunded.')]),
        ...(Number(amount) ? [sentence] : []),
        ...effects,
      ].join(' '),
      ctaLabel: __('Confirm refund'),
      onConfirm: onRefund,
    }).then(settle, settle);
  }

  return (
    <>
      <Modal.Body>
        <Modal.Body.Section>
          <form ref={form} id={formId} noValidate className={fields} onSubmit={submit}>
            {problem && <Callout variant="error" role="alert" description={problem} />}
            {children}
          </form>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button type="submit" form={formId} size="l">
          {__('Refund %{amount}', { amount: money })}
        </Button>
      </Modal.Footer>
    </>
  );
}
