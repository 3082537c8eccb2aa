import { createContext, type ReactNode, use, useMemo } from 'react';

interface DSAnimation {
  disableAnimation: () => boolean;
  disableModalAnimation: () => boolean;
}

const DSAnimationContext = createContext<DSAnimation>({
  disableAnimation: () => false,
  disableModalAnimation: () => false,
});
DSAnimationContext.displayName = 'Quorvel.DesignSystem.DSAnimationContext';

export const useDSAnimation = () => use(DSAnimationContext);

const prefersReducedMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches;

/** Says when to stand still. No animation at all also means none in modals, and so does the person's own wish. */
export function DSAnimationProvider({ value, children }: { value: DSAnimation; children: ReactNode }) {
  const animation = useMemo(() => {
    const disableAnimation = () => value.disableAnimation() || prefersReducedMotion();
    return {
      disableAnimation,
      disableModalAnimation: () => disableAnimation() || value.disableModalAnimation(),
    };
  }, [value]);
  return <DSAnimationContext value={animation}>{children}</DSAnimationContext>;
}
DSAnimationProvider.displayName = 'Quorvel.DesignSystem.DSAnimationProvider';
