import { __ } from '#src/checkout/texts.ts';
import type { LinkedSaleFragment } from '#src/core/graphql/types.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { getSaleDisplayStatus } from './saleFacts.ts';

const looks = () =>
  ({
    completed: [__('Completed'), 'positive'],
    refunded: [__('Refunded'), 'danger'],
    part_refunded: [__('Partially refunded'), 'warning'],
    exchanged: [__('Exchanged'), 'neutral'],
    voided: [__('Voided'), 'danger'],
    unpaid: [__('Unpaid'), 'warning'],
    part_paid: [__('Part paid'), 'warning'],
    processing: [__('Processing'), 'neutral'],
    edited: [__('Edited'), 'neutral'],
  }) as const;

export function SaleStatusTag({ sale, size }: { sale: LinkedSaleFragment; size?: 'm' | 'l' }) {
  const status = getSaleDisplayStatus(sale, Boolean(sale.originalSaleId));
  const [label, variant] = looks()[status as keyof ReturnType<typeof looks>] ?? [status, 'neutral'];
  return (
    <Tag size={size} variant={variant} qaType="sale-status">
      {label}
    </Tag>
  );
}
