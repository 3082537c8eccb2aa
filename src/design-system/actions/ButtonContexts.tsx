/*
 * Two contexts tell the parts inside a button about its state and size. Outside a provider, a part
 * sees an idle button of size "m" with a visible label.
 */
import { createContext, type ReactNode, useMemo } from 'react';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import type { ButtonSize } from './buttonSizes.ts';

/** The state of the button around a part. */
export const ButtonStateContext = createContext({ isPending: false, isLabelHidden: false, isFull: false });
ButtonStateContext.displayName = 'Quorvel.DesignSystem.ButtonStateContext';

interface ButtonStateProviderProps {
  isPending?: boolean;
  isLabelHidden?: boolean;
  isFull?: boolean;
  children: ReactNode;
}

/**
 * Omitted props count as false; they are not taken over from a provider further out.
 */
export function ButtonStateProvider({
  isPending = false,
  isLabelHidden = false,
  isFull = false,
  children,
}: ButtonStateProviderProps) {
  // The state object changes only with one of its three flags, which spares its readers needless
  // renders.
  const state = useMemo(() => ({ isPending, isLabelHidden, isFull }), [isPending, isLabelHidden, isFull]);
  return <ButtonStateContext value={state}>{children}</ButtonStateContext>;
}
ButtonStateProvider.displayName = 'Quorvel.DesignSystem.ButtonStateProvider';

/** The size of the button around a part. */
export const ButtonSizeContext = createContext<{ size: ResponsiveValue<ButtonSize> }>({ size: 'm' });
ButtonSizeContext.displayName = 'Quorvel.DesignSystem.ButtonSizeContext';
