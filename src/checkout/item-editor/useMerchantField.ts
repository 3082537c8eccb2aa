/*
 * Decides whether an item shows who sells it, and under which name. The result depends on the
 * feature flag, the type of item and the merchants in the whole order.
 */
import { useFlag } from '#src/core/flags/useFlag.ts';

interface Merchant {
  id: string;
  name: string;
}

interface SoldBy {
  merchantId?: string | null;
}

/**
 * An item without a merchant belongs to the business, so it doesn't count as sold by another.
 */
export const isSoldByOtherMerchant =
  (businessId: string) =>
  ({ merchantId }: SoldBy) =>
    Boolean(merchantId) && merchantId !== businessId;

interface MerchantField extends SoldBy {
  orderItemType: string;
  orderItems: readonly SoldBy[];
  provider: Merchant;
  effectiveMerchants?: readonly Merchant[];
}

export function useMerchantField({
  orderItemType,
  merchantId,
  orderItems,
  provider,
  effectiveMerchants,
}: MerchantField) {
  const isOffered = useFlag('VESKAR_MERCHANTS');
  // Undefined both when the list hasn't been given and when the merchant isn't in it.
  const find = (wanted?: string | null) => effectiveMerchants?.find(({ id }) => id === wanted);
  const isOthers = isSoldByOtherMerchant(provider.id);
  // A choice needs the feature, at least one merchant besides the business, and a type that can be
  // sold by another.
  const canChoose =
    isOffered &&
    Boolean(effectiveMerchants?.length) &&
    ['SERVICE_PRICING_LEVEL', 'PRODUCT'].includes(orderItemType);
  return {
    // Shown so that a merchant account that no longer exists can be removed from an item.
    shouldDisplayMerchantField:
      canChoose || orderItems.some((item) => isOthers(item) && !find(item.merchantId)),
    selectedMerchantName:
      effectiveMerchants && isOthers({ merchantId }) ? find(merchantId)?.name : provider.name,
  };
}
