import { createContext } from 'react';

/** Makes the controls inside it show their focus ring. */
export const FocusRingContext = createContext({ forceFocusRing: false });
FocusRingContext.displayName = 'Quorvel.DesignSystem.FocusRingContext';
