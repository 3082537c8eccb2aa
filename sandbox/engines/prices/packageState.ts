// What is left of a sold package.
import type { Benefit } from '#sandbox/model/prepaidTemplates.ts';
import type { PackageInstance } from '#sandbox/model/soldPrepaid.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { PackageState } from '#src/checkout/wire.ts';
import { withdrawalOf } from './sold.ts';

export const usesOf = (tables: Tables, { id }: PackageInstance, benefit: Benefit) =>
  tables
    .benefitMovementsOf(id)
    .reduce((sum, { benefitId, quantity }) => (benefitId === benefit.id ? sum - quantity : sum), 0);

/** Infinity where it has no limit. */
export const usesLeftOf = (tables: Tables, sold: PackageInstance, benefit: Benefit) =>
  (benefit.quantity ?? Infinity) - usesOf(tables, sold, benefit);

interface Till {
  tables: Tables;
  now: string;
}

export function packageStateOf({ tables, now }: Till, sold: PackageInstance): PackageState {
  if (withdrawalOf(tables, sold)) return 'CANCELLED';
  if (sold.benefits.every((benefit) => usesLeftOf(tables, sold, benefit) <= 0)) return 'USED';
  if (Date.parse(sold.expiresAt) < Date.parse(now)) return 'EXPIRED';
  if (sold.pausedAt) return 'PAUSED';
  return sold.activatedAt ? 'ACTIVE' : 'PENDING';
}

/** Whether the client can use it, now or later. */
export const isUsable = (till: Till, sold: PackageInstance) =>
  ['ACTIVE', 'PAUSED', 'PENDING'].includes(packageStateOf(till, sold));

/** The sessions that are left of several benefits. One without a limit counts once. */
export const countSessions = (left: readonly number[]) =>
  left.reduce((sum, one) => sum + (Number.isFinite(one) ? Math.max(0, one) : 1), 0);
