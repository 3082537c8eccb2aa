import { createContext } from 'react';

/** Asks the controls below it to show their focus ring. */
export const FocusRingContext = createContext({ forceFocusRing: false });
FocusRingContext.displayName = 'Quorvel.DesignSystem.FocusRingContext';
