/*
 * Pairs a button with a menu that is mounted only while open. Hovering or focusing the button
 * preloads the menu's code, and pressing it toggles the menu, which gets the button's ref and a
 * way to close itself.
 */
import { type RefObject, useRef, useState } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import type { LoadableView } from '#src/core/registry/loadableWithRetry.tsx';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import type { MenuPlace } from './CalendarMenu.tsx';

interface MenuButtonProps extends ButtonProps {
  menu: LoadableView<MenuPlace>;
}

/** A button with a menu whose code loads when the button is hovered or focused. */
export function MenuButton({ menu: Menu, isLabelHidden, ...rest }: MenuButtonProps) {
  const triggerRef: RefObject<HTMLElement | null> = useRef(null);
  // Also reset when the menu fails, so that the button doesn't stay expanded with nothing open.
  const [isOpen, setIsOpen] = useState(false);
  // The remaining props are spread last on the button and replace its defaults, such as the
  // variant. A caller's own onFocus or onPointerEnter would therefore replace this preloading.
  const prepare = () => void Menu.preload();
  return (
    <>
      <Button
        ref={triggerRef}
        variant="tertiary"
        aria-haspopup="menu"
        aria-expanded={isOpen}
        isLabelHidden={isLabelHidden}
        suffix={!isLabelHidden && <Button.IconAffix icon={ChevronDownIcon} size="s" />}
        onPointerEnter={prepare}
        onFocus={prepare}
        onAction={() => setIsOpen(!isOpen)}
        {...rest}
      />
      {isOpen && (
        <AsideBoundary onFailure={() => setIsOpen(false)}>
          <Menu triggerRef={triggerRef} onClose={() => setIsOpen(false)} />
        </AsideBoundary>
      )}
    </>
  );
}
