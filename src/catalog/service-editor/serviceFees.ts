/*
 * Converts a service's optional fees into form values and back, and checks them. In the form each
 * fee has a switch beside its value, so a value can stay in its field while the switch is off.
 * Only the switch decides whether `toOwnFees` sends a fee and whether `validateFees` looks at it.
 */
import type { FeeValue } from '#src/appointments/wire.ts';
import { __ } from '#src/catalog/texts.ts';

/** A fee that is missing follows the business's policy. */
interface OwnFees {
  depositFee?: FeeValue | null;
  cancellationFee?: FeeValue | null;
  noShowFeePercentage?: string | null;
}

export type FeeValues = ReturnType<typeof toFeeValues>;

/**
 * Fills the fields of a fee that isn't set, and lends its percentage type to the check of the
 * no-show fee, which is a bare number.
 */
const NO_FEE: FeeValue = { type: 'PERCENTAGE', value: '' };

export const toFeeValues = ({ depositFee, cancellationFee, noShowFeePercentage }: OwnFees) => ({
  depositFeeEnabled: Boolean(depositFee),
  depositFee: depositFee ?? NO_FEE,
  cancellationFeeEnabled: Boolean(cancellationFee),
  cancellationFee: cancellationFee ?? NO_FEE,
  noShowFeeEnabled: Boolean(noShowFeePercentage),
  noShowFeePercentage: noShowFeePercentage ?? '',
});

export const toOwnFees = (fees: FeeValues) => ({
  depositFee: fees.depositFeeEnabled ? fees.depositFee : null,
  cancellationFee: fees.cancellationFeeEnabled ? fees.cancellationFee : null,
  noShowFeePercentage: fees.noShowFeeEnabled ? fees.noShowFeePercentage : null,
});

/**
 * A percentage of exactly 100 passes and 101 doesn't; other types have no upper limit here.
 */
function feeError({ type, value }: FeeValue) {
  if (!value) return __('Enter a fee');
  return type === 'PERCENTAGE' && Number(value) > 100 ? __('A percentage can’t be more than 100') : undefined;
}

/**
 * Errors have the shape of the values: the first two fees carry theirs under `value`, the no-show
 * fee directly.
 */
export const validateFees = (fees: FeeValues) => ({
  depositFee: fees.depositFeeEnabled ? { value: feeError(fees.depositFee) } : undefined,
  cancellationFee: fees.cancellationFeeEnabled ? { value: feeError(fees.cancellationFee) } : undefined,
  noShowFeePercentage: fees.noShowFeeEnabled
    ? feeError({ ...NO_FEE, value: fees.noShowFeePercentage })
    : undefined,
});
