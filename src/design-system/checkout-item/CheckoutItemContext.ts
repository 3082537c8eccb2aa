/*
 * Lets nested parts read an item's id and size, with 'item' as the size when no provider surrounds
 * them.
 */
import { createContext } from 'react';

export type CheckoutItemSize = 'category' | 'item' | 'item-large';

export const CheckoutItemContext = createContext<{ id?: string; size?: CheckoutItemSize }>({
  id: undefined,
  size: 'item',
});
CheckoutItemContext.displayName = 'Quorvel.DesignSystem.CheckoutItem.Context';
