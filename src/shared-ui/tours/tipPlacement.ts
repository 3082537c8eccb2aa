import { useEffect, useState } from 'react';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';

/** The position of a tip: beside its control, below it, or at the bottom of a phone. */
export function useTipPlacement(): 'right' | 'bottom' | 'screen' {
  const hasRoomBeside = useMediaQuery('(min-width: 1024px)');
  const hasRoomBelow = useMediaQuery('(min-width: 544px)');
  if (hasRoomBeside) return 'right';
  return hasRoomBelow ? 'bottom' : 'screen';
}

const heightFrom = (qaType: string) => {
  const top = document.querySelector(`[data-qa="${qaType}"]`)?.getBoundingClientRect().top;
  return top === undefined ? undefined : window.innerHeight - top;
};

/** The height of the phone's bottom bar without its safe area. */
const BAR_HEIGHT = 67;
/** In ms: the button slides in together with its page. */
const SETTLED_AFTER = 1500;

/** The distance from a phone's bottom edge that keeps a tip clear of the navigation, or of the round button above. */
export function useTipOffset(isOverMenuButton: boolean): number {
  const [offset, setOffset] = useState(BAR_HEIGHT);
  useEffect(() => {
    function measure() {
      const button = isOverMenuButton ? heightFrom('floating-menu-button') : undefined;
      setOffset(button === undefined ? (heightFrom('mobile-navigation-wrapper') ?? BAR_HEIGHT) : button + 16);
    }
    measure();
    if (!isOverMenuButton) return undefined;
    const timer = setInterval(measure, 100);
    const end = setTimeout(() => clearInterval(timer), SETTLED_AFTER);
    return () => {
      clearInterval(timer);
      clearTimeout(end);
    };
  }, [isOverMenuButton]);
  return offset;
}
