import { __ } from '#src/team/texts.ts';
import type { CommissionItem, CommissionItemType, CommissionRate } from '#src/team/wire.ts';
import { useCommissionItems } from './commissionItems.ts';
import { describeRate, itemTypeNames } from './commissionTerms.ts';

/** The record knows only the id of a service or a product. */
function ItemName({ group, itemId }: CommissionItem) {
  const itemType = group as CommissionItemType;
  const { groups = [] } = useCommissionItems({ itemType, employeeIds: [], searchTerm: '' });
  const known = groups.flatMap(({ items }) => items).find(({ id }) => id === itemId);
  return known?.name ?? itemTypeNames()[itemType];
}

/** Describes a path below "items": "items.2" is the whole entry, "items.2.fixedCommission" its rate. */
export function describeItemRate(
  name: string,
  value: unknown,
  items: readonly CommissionItem[],
  money: (amount: string) => string,
) {
  const [, place, part] = name.split('.');
  const item = part ? items[Number(place)] : (value as CommissionItem | undefined);
  const rate = part ? (value as CommissionRate | null) : item?.fixedCommission;
  if (!item) return { words: __('Default rate') };
  return {
    label: <ItemName {...item} />,
    words: rate ? describeRate(rate, money) : __('No commission'),
  };
}
