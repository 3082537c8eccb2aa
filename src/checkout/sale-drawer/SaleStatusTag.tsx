/*
 * Shows a sale's status as a coloured tag: getSaleDisplayStatus gives a status key, treating a
 * sale with an originalSaleId as a refund, and the looks table turns that key into a label and a
 * variant.
 */
import { p__ } from '#src/checkout/texts.ts';
import type { LinkedSaleFragment } from '#src/core/graphql/types.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { getSaleDisplayStatus } from './saleFacts.ts';

/**
 * A function, so that the texts are looked up at render and not when the module loads.
 */
const looks = () =>
  ({
    completed: [p__('sale', 'Completed'), 'positive'],
    refunded: [p__('sale', 'Refunded'), 'danger'],
    part_refunded: [p__('sale', 'Partially refunded'), 'warning'],
    exchanged: [p__('sale', 'Exchanged'), 'neutral'],
    voided: [p__('sale', 'Voided'), 'danger'],
    unpaid: [p__('sale', 'Unpaid'), 'warning'],
    part_paid: [p__('sale', 'Part-paid'), 'warning'],
    processing: [p__('sale', 'Processing'), 'neutral'],
    edited: [p__('sale', 'Edited'), 'neutral'],
  }) as const;

export function SaleStatusTag({ sale, size }: { sale: LinkedSaleFragment; size?: 'm' | 'l' }) {
  const status = getSaleDisplayStatus(sale, Boolean(sale.originalSaleId));
  // A status without an entry is shown as it is, in neutral.
  const [label, variant] = looks()[status as keyof ReturnType<typeof looks>] ?? [status, 'neutral'];
  return (
    <Tag size={size} variant={variant} qaType="sale-status">
      {label}
    </Tag>
  );
}
