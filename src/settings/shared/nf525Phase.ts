export type Nf525Phase = 'pre4w' | 'pre1w' | 'overdue';

/** How urgent the certification is; null while it is far away. */
export function getNf525Phase(daysRemaining: number | null): Nf525Phase | null {
  if (daysRemaining === null || daysRemaining > 28) return null;
  if (daysRemaining < 0) return 'overdue';
  return daysRemaining > 7 ? 'pre4w' : 'pre1w';
}
