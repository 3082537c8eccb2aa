import { __ } from '#src/checkout/texts.ts';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

export function VoucherSearchEmptyState({ voucherCode }: { voucherCode: string }) {
  const isSearched = Boolean(voucherCode.trim());
  const Picture = isSearched ? SearchIcon : TagIcon;
  return (
    <EmptyState
      variant="small"
      topSlot={<Picture size="6xl" color="neutralFaded" />}
      description={isSearched ? __('No voucher found') : __('No voucher selected')}
    />
  );
}
