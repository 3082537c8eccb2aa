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

/** Menus bring much code and are opened now and then: it comes when somebody reaches for the button. */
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

/** For the menu: it was loaded because somebody pressed its button, so it opens as soon as all that it shows is known. Belongs to the dropdown's wrapper. */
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
