// The money in wallets, and what the platform charges.
import { lawsOf } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { lawsOfCharges } from './lawsOfCharges.ts';
import { lawsOfWallets } from './lawsOfWallets.ts';
import { readBooks } from './books.ts';

export const GUESTS = ['checkout'];

export function laws(salon: Salon) {
  // The groups are merged by the wording of their laws, so two groups must not use the same
  // wording: Object.assign would keep just the later law, and the earlier one would no longer be
  // checked.
  const groups = [lawsOfWallets(salon), lawsOfCharges(salon)];
  return lawsOf({
    look: () => readBooks(salon),
    always: Object.assign({}, ...groups.map(({ always }) => always)),
    evenings: Object.assign({}, ...groups.map(({ evenings }) => evenings)),
  });
}
