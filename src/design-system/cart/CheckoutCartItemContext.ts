/*
 * Passes a cart line's id down to its label and description; outside a line the id is undefined.
 */
import { createContext } from 'react';

export const CheckoutCartItemContext = createContext<{ id?: string }>({ id: undefined });
CheckoutCartItemContext.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.Context';
