/*
 * Holds the types and helpers that summaries share for amounts, which may arrive as numbers,
 * numeric strings or null.
 */
import type { CSSProperties } from 'react';

type Figure = number | string | null;

export interface SummaryEntry {
  id: string;
  description: string;
  discountedAmount?: Figure;
  amount?: Figure;
  value?: Figure;
}

export const SUMMARY_TRANSITION = { transition: 'all 200ms ease-in-out' };

export const displayIf = (isVisible: boolean, style: CSSProperties = {}): CSSProperties =>
  isVisible ? style : { display: 'none' };

/** How much an entry reduces the total, as a negative number. */
export function ensureNegative({
  discountedAmount,
  amount,
  value,
}: Omit<SummaryEntry, 'id' | 'description'>): number {
  // `discountedAmount` may accompany either of the two and wins over both.
  if ((amount ?? null) !== null && (value ?? null) !== null)
    throw new Error('ensureNegative: give either the amount or the value, not both');
  // Both '5.00' and -5 give -5. The final `|| 0` turns -0, and NaN from unreadable text, into 0.
  return -Math.abs(Number(discountedAmount ?? amount ?? value ?? 0)) || 0;
}

/**
 * Blank text is kept, since Number('') would make it 0. '12.50' becomes 12.5, and '10%' stays a
 * string.
 */
export const toNumberIfNumeric = <Value>(value: Value): Value | number =>
  typeof value === 'string' && value.trim() !== '' && !Number.isNaN(Number(value)) ? Number(value) : value;
