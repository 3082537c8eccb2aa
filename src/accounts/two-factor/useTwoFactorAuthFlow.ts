/*
 * The context through which two-factor screens change state or close, without passing callbacks
 * down.
 */
import { createContext, use } from 'react';

export type CodeLimit = 'TOO_MANY_ATTEMPTS' | 'TOO_MANY_REQUESTS';
export type TwoFactorActiveState = 'METHOD_SELECTION' | 'CODE_ENTRY' | CodeLimit;

interface TwoFactorAuthFlow {
  purpose?: string;
  setActiveState: (state: TwoFactorActiveState) => void;
  closeTwoFactorAuth: () => void;
}

/**
 * The defaults do nothing, so a screen rendered without a provider still draws, but its buttons
 * have no effect.
 */
export const TwoFactorAuthFlowContext = createContext<TwoFactorAuthFlow>({
  setActiveState: () => {},
  closeTwoFactorAuth: () => {},
});

export const useTwoFactorAuthFlow = () => use(TwoFactorAuthFlowContext);
