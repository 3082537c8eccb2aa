// Manual corrections of somebody's pay.
import {
  addAmounts,
  compareAmounts,
  multiplyAmount,
  roundAmount,
  subtractAmounts,
} from '#src/localisation/money/money.ts';
import { COMPENSATION_TYPES, type CompensationType } from '#src/team/wire.ts';

export interface Adjustment {
  /** "ADD", or anything else for a deduction. */
  type: string;
  /**
   * May be blank or not a number, so it is checked before anything is calculated. The direction
   * comes from `type`.
   */
  number: string;
}

interface DeletedAdjustment {
  id: string;
  /** Deductions have a minus sign. */
  amount: string;
}

/** The new corrections for one person, by kind of pay. */
export type PayrunAdjustmentValues = Partial<Record<CompensationType, Adjustment>> & {
  notes: Partial<Record<CompensationType, string>>;
  /**
   * Stored corrections that are being taken back. They are still counted in the total, so
   * calculateAdjustedTotal reverses them.
   */
  deletedAdjustments: Partial<Record<CompensationType, readonly DeletedAdjustment[]>>;
};

interface StoredAdjustment {
  amount: string;
  compensationType: string;
  note: string;
}

/**
 * Number('') and Number(' ') are 0, so blank text is ruled out before Number.isFinite refuses "x"
 * or "Infinity".
 */
const isNumber = (text: string | undefined) => Boolean(text?.trim()) && Number.isFinite(Number(text));
const orNothing = (text: string | undefined) => (isNumber(text) ? text! : '0');

const signed = ({ type, number }: Adjustment) => (type === 'ADD' ? number : multiplyAmount(number, -1));

/**
 * "0.00" and blank text count as zero, but "x" becomes NaN and passes, which is why
 * buildAdjustmentsPayload asks isNumber first.
 */
export const isNonZeroAmount = (amount: string | number) => Number(amount) !== 0;

export const amountTone = (amount: string | number) => (Number(amount) < 0 ? 'danger' : 'neutral');

/**
 * Only the given kinds count, even if others have corrections. The sum is made by addAmounts and
 * becomes a number last, so 0.10 + 0.20 ends as 0.3 and not 0.30000000000000004.
 */
export function calculateAdjustedTotal({
  total,
  adjustments,
  compensationTypes,
}: {
  total: string;
  adjustments: PayrunAdjustmentValues;
  compensationTypes: readonly CompensationType[];
}): number {
  const changes = compensationTypes.flatMap((kind) => {
    const added = adjustments[kind];
    const deleted = adjustments.deletedAdjustments[kind] ?? [];
    return [
      added ? signed({ ...added, number: orNothing(added.number) }) : '0',
      ...deleted.map(({ amount }) => multiplyAmount(orNothing(amount), -1)),
    ];
  });
  return Number(addAmounts(orNothing(total), ...changes));
}

/** The corrections to send, without kinds that have no amount. */
export const buildAdjustmentsPayload = (adjustments: PayrunAdjustmentValues): StoredAdjustment[] =>
  COMPENSATION_TYPES.flatMap((compensationType) => {
    const { type = '', number = '' } = adjustments[compensationType] ?? {};
    // A kind without an entry has an empty type and is dropped here, along with its note.
    if (!type || !isNumber(number) || !isNonZeroAmount(number)) return [];
    const amount = type === 'ADD' ? number : `-${number}`;
    return [{ amount, compensationType, note: adjustments.notes[compensationType] ?? '' }];
  });

/**
 * Ids follow the order in which the kinds were put into the object, not that of
 * COMPENSATION_TYPES.
 */
export const collectDeletedAdjustmentIds = (deleted: PayrunAdjustmentValues['deletedAdjustments']) =>
  Object.values(deleted).flatMap((ones) => ones.map(({ id }) => id));

/**
 * Works backwards from the corrected total: 56.00 with corrections of 10.00 and −4.00 was 50.00
 * before.
 */
export function totalBeforeAdjustments({
  adjustments,
  total,
}: {
  adjustments: readonly Pick<StoredAdjustment, 'amount'>[];
  total: string;
}): string {
  const sum = addAmounts(...adjustments.map(({ amount }) => amount));
  // Some currencies have three decimals.
  const places = Math.max(total.split('.')[1]?.length ?? 0, 2);
  // Corrections that cancel each other out leave the text untouched. Otherwise the result gets as
  // many decimals as the total has, but at least two: "56" gives two, "0.899" three.
  return compareAmounts(sum, 0) === 0 ? total : roundAmount(subtractAmounts(total, sum), places);
}
