import { createContext, type ReactNode, useMemo, useState } from 'react';

interface DrawerAnimation {
  /** "none" shows subdrawers immediately. */
  animationType: 'standard' | 'none';
  setAnimationType: (type: DrawerAnimation['animationType']) => void;
  /** Undefined without a host: then the drawer alone decides. */
  isDrawerVisible: boolean | undefined;
  setDrawerVisible: (isVisible: boolean) => void;
  /** When the first drawer began to slide in, in the page's time. */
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
 * Wraps the place where one drawer may replace another. An opening drawer registers here, and the next one then appears
 * directly in its place. Set the visibility to false to slide the drawer out, and unmount it 300 ms later.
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
