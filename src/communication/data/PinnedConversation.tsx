/*
 * Shares one pinned client between the views of the inbox. The pin lasts only while the address
 * shows the open conversations: leaving them clears it, so it doesn't come back on return.
 */
import { createContext, use, useCallback, useMemo, useState, type ReactNode } from 'react';
import { CONVERSATION_STATUS } from '#src/communication/wire.ts';
import type { CustomerSummary } from './ConnectMessage.ts';
import { useConversationStatusFromUrl } from './useConversationStatusFromUrl.ts';

interface Pin {
  /** The client at the top of the open conversations, even if theirs isn't among them. */
  pinnedCustomer: CustomerSummary | null;
  setPinnedCustomer: (customer: CustomerSummary) => void;
  clearPinnedCustomer: () => void;
}

const PinContext = createContext<Pin | null>(null);

export function PinnedConversationProvider({ children }: { children: ReactNode }) {
  const [pinned, setPinnedCustomer] = useState<CustomerSummary | null>(null);
  const isOpenTab = useConversationStatusFromUrl() === CONVERSATION_STATUS.OPEN;
  // Setting state while rendering makes React render again at once, before the children. The next
  // pass finds null, which ends the loop.
  if (pinned && !isOpenTab) setPinnedCustomer(null);
  // The pass that clears the pin still holds the old value, so it is hidden here.
  const pinnedCustomer = isOpenTab ? pinned : null;
  const clearPinnedCustomer = useCallback(() => setPinnedCustomer(null), []);
  // Keeps consumers from rendering again unless the pin changes. The setter from `useState` is
  // stable and needs no entry in the list.
  const pin = useMemo(
    () => ({ pinnedCustomer, setPinnedCustomer, clearPinnedCustomer }),
    [pinnedCustomer, clearPinnedCustomer],
  );
  return <PinContext value={pin}>{children}</PinContext>;
}

export function usePinnedConversation(): Pin {
  const pin = use(PinContext);
  if (!pin) throw new Error('usePinnedConversation must be used within a PinnedConversationProvider');
  return pin;
}
