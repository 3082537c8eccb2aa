import { createContext, use } from 'react';
import type { PinSwitchingState } from '#src/accounts/wire.ts';

export interface PinSwitchingMeta {
  /** Whether it is on for this person in this workspace. */
  isEnabled: boolean;
  isUnlocked: boolean;
  isLocked: boolean;
  isDocumentVisible: boolean;
  /** The short time between a checkout and the automatic lock. */
  isAfterCheckout: boolean;
  /** Whether the session was opened with a PIN. */
  isPinSession: boolean;
}

interface PinSwitching extends PinSwitchingMeta {
  state: PinSwitchingState | null;
  sendHeartbeat: () => void;
  onAfterCheckout: () => void;
}

export const PinSwitchingContext = createContext<PinSwitching>({
  state: null,
  isEnabled: false,
  isUnlocked: false,
  isLocked: false,
  isDocumentVisible: true,
  isAfterCheckout: false,
  isPinSession: false,
  sendHeartbeat: () => {},
  onAfterCheckout: () => {},
});

export const usePinSwitching = () => use(PinSwitchingContext);
