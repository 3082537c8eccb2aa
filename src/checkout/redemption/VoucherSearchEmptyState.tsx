/*
 * Picks the placeholder for a voucher search: a code of more than whitespace reads as not found,
 * otherwise as nothing selected.
 */
import { __ } from '#src/checkout/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

export const VoucherSearchEmptyState = ({ voucherCode }: { voucherCode: string }) =>
  voucherCode.trim() ? (
    <EmptyState isWhole about="notFound" description={__('No voucher found')} />
  ) : (
    <EmptyState isWhole about="prepaid" description={__('No voucher selected')} />
  );
