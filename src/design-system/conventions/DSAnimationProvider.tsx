/*
 * Answers, through a context, whether animations are off for everything or just for modals. Both
 * answers are functions, so the media query is read when a component asks and not when the
 * provider renders; a changed preference counts from the next call on.
 */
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

/** Turns animations off, for everything or only for modals. The person's own preference for reduced motion wins. */
export function DSAnimationProvider({ value, children }: { value: DSAnimation; children: ReactNode }) {
  const animation = useMemo(() => {
    const disableAnimation = () => value.disableAnimation() || prefersReducedMotion();
    return {
      disableAnimation,
      // The general switch covers modals too, but the modal switch leaves the general one alone.
      disableModalAnimation: () => disableAnimation() || value.disableModalAnimation(),
    };
  }, [value]);
  return <DSAnimationContext value={animation}>{children}</DSAnimationContext>;
}
DSAnimationProvider.displayName = 'Quorvel.DesignSystem.DSAnimationProvider';
