// Requests price previews and handles their answers.
import type { CombinedError } from 'urql';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { orderPreviewV2, purchaseOrderPreview } from './purchaseOrder.graphql.ts';
import {
  type OrderPreviewV2Input,
  type PurchaseOrderPreviewInput,
  purchaseOrderStore,
} from './purchaseOrderStore.ts';
import { __ } from '#src/appointments/texts.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { toPreviewInput } from './previewInput.ts';
import type { SelectedPriceModifier } from './priceModifiers.ts';
import { priceModifierStore } from './priceModifierStore.ts';

/**
 * Shared by both kinds of preview, so a new request of one kind also overtakes a running request
 * of the other.
 */
let questions = 0;

/** Returns a function that tells whether this is still the newest request for the same appointment. */
function watchNewest(isNewQuestion: boolean) {
  // A refresh takes the current number without raising it, so it doesn't overtake a request that
  // is still running. From 4, a new question gets 5 and a refresh after it also holds 5; the next
  // question makes 6, and both are stale. The generation is noted too, before the request starts,
  // so an answer is dropped once the store has moved on to another.
  const [question, generation] = [
    isNewQuestion ? ++questions : questions,
    purchaseOrderStore.getGeneration(),
  ];
  return () => question === questions && generation === purchaseOrderStore.getGeneration();
}

export async function fetchOrderPreviewV2(input: OrderPreviewV2Input) {
  const { data, error } = await queryAnew(orderPreviewV2, { input });
  // An error rejects even if part of the data arrived.
  if (error || !data?.orderPreviewV2) throw error ?? new Error('No data in response');
  return data.orderPreviewV2;
}

interface ApplyOptions {
  updateLastInput?: boolean;
  shouldApplyResponse?: () => boolean;
}

/**
 * Returns the preview even when it was not stored, so a caller can't tell from the result whether
 * the prices on screen changed. A failed request rejects and leaves the store as it was.
 */
export async function applyOrderPreviewV2(
  input: OrderPreviewV2Input,
  userActionVersion: number,
  { updateLastInput = true, shouldApplyResponse }: ApplyOptions = {},
) {
  const isNewest = watchNewest(updateLastInput);
  const { lastV2Input: repeated } = purchaseOrderStore.getState();
  const preview = await fetchOrderPreviewV2(input);
  // Read again after the wait, because other answers may have been stored meanwhile and the count
  // must build on the latest.
  const { previewV2SuccessCount, lastV2Input } = purchaseOrderStore.getState();
  // A refresh shares its number with a request that was already running, so the number alone can't
  // show that this request has answered first. A changed `lastV2Input` does: the refresh then
  // asked about an older input, and storing its answer would bring back old prices.
  const isOvertaken = !isNewest() || (!updateLastInput && lastV2Input !== repeated);
  if (isOvertaken || shouldApplyResponse?.() === false) return preview;

  purchaseOrderStore.setState({
    purchaseOrderPreviewV2: preview,
    previewV2HasEverSucceeded: true,
    previewV2SuccessCount: previewV2SuccessCount + 1,
    previewV2LastErrorCode: null,
    ...(updateLastInput && { lastV2Input: input }),
  });
  // Needs the version from before the request, since the store ignores the modifiers if a choice
  // was made in the meantime.
  if (preview.priceModifiers) priceModifierStore.syncFromResponse(preview.priceModifiers, userActionVersion);
  return preview;
}

/** For when something outside the drawer has changed, such as the client's rewards. */
export async function refreshPurchaseOrderPreviewV2() {
  // Nothing has been priced yet, so there is nothing to repeat. The function doesn't reject when
  // the request fails but reports it as a status, without a toast. 'ok' means that an answer came,
  // even if a newer one kept it out of the store.
  const { lastV2Input } = purchaseOrderStore.getState();
  if (!lastV2Input) return { status: 'no-input' } as const;
  const { userActionVersion } = priceModifierStore.getState();
  try {
    const preview = await applyOrderPreviewV2(lastV2Input, userActionVersion, { updateLastInput: false });
    return { status: 'ok', preview } as const;
  } catch (error) {
    console.error('refreshPurchaseOrderPreviewV2 failed:', error);
    return { status: 'failed' } as const;
  }
}

interface PreviewFailure {
  error: unknown;
  bookingItems: readonly BookingItem[];
  customerId: string | null;
  locationId: string;
  startDate: string;
  selectedModifiers: readonly SelectedPriceModifier[];
  appointmentId: string | null;
  shouldLog: boolean;
}

function codeOf(error: unknown): string {
  const { graphQLErrors, networkError } = error as Partial<CombinedError>;
  // The code of the first GraphQL error wins. A plain Error, such as the one thrown for missing
  // data, has neither field and ends as 'UNKNOWN'.
  const code = graphQLErrors?.[0]?.extensions.code;
  if (typeof code === 'string') return code;
  return networkError ? 'NETWORK_ERROR' : 'UNKNOWN';
}

const toastFailure = (hasSucceeded: boolean) =>
  toastService.addErrorToast(
    hasSucceeded
      ? __('Could not update prices. Please try again.')
      : __('Could not calculate prices. Please try again.'),
  );

/** An existing appointment whose prices never loaded shows a banner instead of a toast. */
export function handlePreviewV2Error(failure: PreviewFailure) {
  const { error, appointmentId, shouldLog, selectedModifiers: selectedPriceModifiers } = failure;
  const { purchaseOrder, previewV2HasEverSucceeded } = purchaseOrderStore.getState();
  const errorCode = codeOf(error);
  // `failure` serves as both arguments because it carries the appointment's details as well as its
  // location and id.
  const inputPayload = JSON.stringify({ ...toPreviewInput(failure, failure), selectedPriceModifiers });
  const orderId = purchaseOrder?.id ?? null;
  if (shouldLog)
    reportError(error, { errorCode, appointmentId, orderId, inputPayload }, { area: 'appointments' });
  // Set even when nothing is logged; the next answer that is stored clears it.
  purchaseOrderStore.setState({ previewV2LastErrorCode: errorCode });
  if (appointmentId === null || previewV2HasEverSucceeded) toastFailure(previewV2HasEverSucceeded);
}

/**
 * For pricing without price modifiers. Returns the answer if it is still wanted; shows an error and rejects if it
 * fails.
 */
export async function applyPurchaseOrderPreview(
  input: PurchaseOrderPreviewInput,
  isStillWanted: () => boolean,
) {
  const isNewest = watchNewest(true);
  const { data, error } = await queryAnew(purchaseOrderPreview, { input });
  // Tested before the error, so a failed request that is no longer wanted ends quietly, without a
  // toast or a rejection.
  if (!isNewest() || !isStillWanted()) return undefined;
  if (error || !data?.purchaseOrderPreview) {
    const cause = error ?? new Error('No data in response');
    reportError(cause, { appointmentId: input.appointmentId }, { area: 'appointments' });
    // An earlier preview in the store means that prices were shown before, which changes the
    // wording from calculating to updating. That preview stays in place after a failure.
    toastFailure(Boolean(purchaseOrderStore.getState().purchaseOrderPreview));
    throw cause;
  }
  purchaseOrderStore.setState({ purchaseOrderPreview: data.purchaseOrderPreview, lastUsedQueryInput: input });
  return data.purchaseOrderPreview;
}
