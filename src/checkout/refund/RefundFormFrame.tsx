/*
 * Lays out the body and footer of a refund dialog and runs the steps between pressing the button
 * and sending the refund. A submit first has to pass the form's own validation, then `tryOut`
 * fetches what the refund would do, and the confirm dialog shows that answer. `onRefund` is called
 * from that dialog, with the `moves` of the same answer, so what is sent matches what was read. A
 * ref keeps a second submit from starting while the first is still asking.
 */
import { type ReactNode, type SyntheticEvent, useEffect, useId, useRef } from 'react';
import { moneyDetails } from '#src/checkout/shared/moneyDetails.tsx';
import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import type { RefundingFragment } from '#src/core/graphql/types.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { titleOf } from './RefundDetailsFields.tsx';
import type { RefundMethod } from './refundMethods.ts';
import { useMoneyText } from './useMoneyText.ts';

const fields = css({ display: 'flex', flexDirection: 'column', gap: '250' });

interface RefundFormFrameProps {
  amount: string;
  methods: readonly RefundMethod[];
  /** What else it does, and why it gives `cash` besides: see `refundEffects`. */
  effectsWith?: (cash: RefundingFragment['cash']) => readonly string[];
  /** Shows the errors, and tells whether there are none. */
  validate: () => boolean;
  /** Asks the server what the refund would do. Gives nothing if it can't be made: `problem` says why. */
  tryOut: () => Promise<RefundingFragment | undefined>;
  /** The `moves` are those that the person has read. */
  onRefund: (moves: RefundingFragment['moves']) => unknown;
  /** Why the last attempt failed. */
  problem?: string;
  children: ReactNode;
}

/** The body and footer of a refund dialog. It asks for confirmation before any money is refunded. */
export function RefundFormFrame({
  amount,
  methods,
  effectsWith = () => [],
  validate,
  tryOut,
  onRefund,
  problem,
  children,
}: RefundFormFrameProps) {
  // The button sits in the footer, outside the form element, so it can only submit the form
  // through this id.
  const formId = useId();
  const form = useRef<HTMLFormElement>(null);
  // A ref and not state: it changes at once, so a second submit sees it even before the next
  // render.
  const isAsking = useRef(false);
  const money = useMoneyText();
  // The callout with the problem is the form's first child, so that is what scrolls into view when
  // the text changes.
  useEffect(() => {
    if (problem) form.current?.firstElementChild?.scrollIntoView({ block: 'nearest' });
  }, [problem]);

  function describe({ shares, cash }: RefundingFragment) {
    // A share whose method isn't among `methods` gets no line, because there would be no title for
    // it.
    const amounts = shares.flatMap(({ paymentMethodId, amount: share }) => {
      const method = methods.find(({ id }) => id === paymentMethodId);
      return method ? [[__('Refund to %{method}', { method: titleOf(method) }), money(share)] as const] : [];
    });
    return {
      content: amounts.length || cash ? undefined : __('No money will be refunded.'),
      details: moneyDetails({ amounts, notes: effectsWith(cash).map((description) => ({ description })) }),
    };
  }
  async function ask() {
    const refunding = await tryOut();
    if (!refunding) return;
    // Added up from the shares that came back, not from the `amount` prop: shares of 30.00 and
    // 20.00 ask about 50.00.
    const total = addAmounts(...refunding.shares.map((share) => share.amount));
    await confirm({
      title: __('Refund %{amount}?', { amount: money(total) }),
      ...describe(refunding),
      ctaLabel: __('Confirm refund'),
      onConfirm: () => onRefund(refunding.moves),
    });
  }
  function submit(event: SyntheticEvent) {
    event.preventDefault();
    if (isAsking.current) return;
    // The fields are only marked invalid after the render that `validate` causes, so moving the
    // focus waits for the next frame.
    if (!validate())
      return void requestAnimationFrame(() =>
        form.current?.querySelector<HTMLElement>('[aria-invalid="true"]')?.focus(),
      );
    isAsking.current = true;
    const settle = () => (isAsking.current = false);
    // Both outcomes release the lock, or one failed attempt would leave the button dead.
    ask().then(settle, settle);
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
          {__('Refund %{amount}', { amount: money(amount) })}
        </Button>
      </Modal.Footer>
    </>
  );
}
