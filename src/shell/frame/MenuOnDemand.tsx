import { type ComponentType, useEffect, useRef, useState } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import type { LoadableView } from '#src/core/registry/loadableWithRetry.tsx';

interface ButtonInPlace {
  'aria-haspopup'?: boolean;
  isPending?: boolean;
  onAction?: () => void;
  onPointerEnter?: () => void;
  onFocus?: () => void;
}

interface MenuOnDemandProps {
  menu: LoadableView<object>;
  /** The menu's own button. */
  button: ComponentType<ButtonInPlace>;
}

/** Menus need a lot of code and are rarely opened, so it loads when somebody reaches for the button. */
export function MenuOnDemand({ menu: Menu, button: Button }: MenuOnDemandProps) {
  const [isAsked, setIsAsked] = useState(false);
  if (isAsked)
    return (
      <AsideBoundary onFailure={() => setIsAsked(false)}>
        <Menu fallback={<Button isPending />} />
      </AsideBoundary>
    );

  const prepare = () => void Menu.preload();
  return (
    <Button aria-haspopup onAction={() => setIsAsked(true)} onPointerEnter={prepare} onFocus={prepare} />
  );
}

/** Opens a menu whose code loaded on a press, once its content is known. Attach the returned ref to its wrapper. */
export function useOpenAtOnce({ isReady = true } = {}) {
  const wrapper = useRef<HTMLDivElement>(null);
  const isOpened = useRef(false);
  useEffect(() => {
    if (!isReady || isOpened.current) return;
    isOpened.current = true;
    wrapper.current?.querySelector('button')?.click();
  }, [isReady]);
  return wrapper;
}
