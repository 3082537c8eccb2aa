import type { ReactNode, Ref } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';

/** An icon in a drawer's header; its children are its name for screen readers. */
export function DesktopAction(props: ButtonProps) {
  return <Button variant="tertiary" isLabelHidden {...props} />;
}
DesktopAction.displayName = 'Quorvel.DesignSystem.Drawer.DesktopAction';

interface DrawerActionContainerProps {
  onClose?: () => unknown;
  qaType?: string;
  ref?: Ref<HTMLDivElement>;
  children?: ReactNode;
}

/** A column of actions beside a drawer's content; the close button comes first. */
export function DrawerActionContainer({ onClose, qaType, ref, children }: DrawerActionContainerProps) {
  const texts = useDSTexts();
  return (
    <div ref={ref} className="drawer-action__container">
      <DesktopAction
        className={cx('drawer-action', 'drawer-action__button')}
        icon={CloseIcon}
        onAction={onClose}
        qaType={qaType}
      >
        {texts.Modal.Dialog.close}
      </DesktopAction>
      {children}
    </div>
  );
}
DrawerActionContainer.displayName = 'Quorvel.DesignSystem.Drawer.DrawerActionContainer';
