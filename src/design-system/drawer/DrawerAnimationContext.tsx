import { createContext, type ReactNode, useMemo, useState } from 'react';

interface DrawerAnimation {
  /** "none" lets subdrawers show at once. */
  animationType: 'standard' | 'none';
  setAnimationType: (type: DrawerAnimation['animationType']) => void;
  /** Undefined without a host: then the drawer alone decides. */
  isDrawerVisible: boolean | undefined;
  setDrawerVisible: (isVisible: boolean) => void;
  /** When the first drawer began to slide in, on the page's clock. */
  slidesSince: number;
}

const doNothing = () => {};

export const DrawerAnimationContext = createContext<DrawerAnimation>({
  animationType: 'standard',
  setAnimationType: doNothing,
  isDrawerVisible: undefined,
  setDrawerVisible: doNothing,
  slidesSince: 0,
});
DrawerAnimationContext.displayName = 'Quorvel.DesignSystem.DrawerAnimationContext';

/**
 * Stands round the place where one drawer takes another's. A drawer that opens says so here, and the next one then
 * appears where that one stands. Said false, the drawer slides out; take it away 300 ms later.
 */
export function DrawerAnimationProvider({ children }: { children: ReactNode }) {
  const [animationType, setAnimationType] = useState<DrawerAnimation['animationType']>('standard');
  const [isDrawerVisible, setDrawerVisible] = useState(false);
  const [slidesSince] = useState(() => performance.now());
  const value = useMemo(
    () => ({ animationType, setAnimationType, isDrawerVisible, setDrawerVisible, slidesSince }),
    [animationType, isDrawerVisible, slidesSince],
  );
  return <DrawerAnimationContext value={value}>{children}</DrawerAnimationContext>;
}
DrawerAnimationProvider.displayName = 'Quorvel.DesignSystem.DrawerAnimationProvider';
