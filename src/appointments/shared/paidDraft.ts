import type { CombinedError } from 'urql';
import { __ } from '#src/appointments/texts.ts';
import { orderDrawerUrl } from '#src/checkout/paths.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';

/** The draft sale that has taken a payment, and has to be canceled before its appointment can change. */
export const paidDraftIn = (error: CombinedError | undefined) =>
  error?.graphQLErrors[0]?.extensions.draftId as string | undefined;

export const leadToPaidDraft = (draftId: string) =>
  void confirm({
    title: __('Cancel the draft sale first'),
    content: __('A payment has been taken for this appointment. Cancel its draft sale first.'),
    ctaLabel: __('Open draft sale'),
    cancelLabel: __('Go back'),
    onConfirm: () => redirectTo(orderDrawerUrl(draftId)),
  });
