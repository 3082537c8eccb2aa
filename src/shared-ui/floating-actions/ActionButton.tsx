/*
 * Draws the pieces of the floating menu: a round button with an optional label beside it, the
 * fixed column that holds such buttons, and the animation that can accompany one. `ActionButton`
 * decides what a press does, either opening a sub-menu or running the action, and reports to its
 * parent through the two handlers. Which menu is open is the parent's state; only the animation
 * keeps timed flags of its own.
 */
import type { ReactNode } from 'react';
import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { cx, recipe } from '#src/design-system/foundations/css.ts';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { __ } from '#src/shared-ui/texts.ts';
import {
  type FloatingAction,
  type FloatingAnimation,
  hasMenuActions,
  hasOnAction,
} from './floatingAction.ts';

/**
 * `menu` turns pointer events off so that its gaps don't block the page below; each button must
 * turn them on again for itself. Styles in `look` win over these two.
 */
export const ActionButtonBase = ({ css: look, ...rest }: ButtonProps) => (
  <Button shape="pill" css={{ boxShadow: 'elevated', pointerEvents: 'auto', ...look }} {...rest} />
);
ActionButtonBase.displayName = 'Quorvel.ActionButtonBase';

const VARIANTS = { default: 'accentFilled', secondary: 'secondary', black: 'primary' } as const;
const ROUND = { width: '700', height: '700', padding: '0' } as const;

const pair = recipe({
  base: { display: 'flex', alignItems: 'center', gap: '100' },
  variants: { isAnimationVisible: { true: { gap: '300' } } },
});

interface ActionButtonProps {
  action: FloatingAction;
  /** Its position in the main menu; undefined in a sub-menu. */
  index?: number;
  isLabelVisible?: boolean;
  openMenuHandler?: (index: number) => void;
  closeMenuHandler?: () => void;
  variant?: string;
  qaType?: string;
  isAnimationVisible?: boolean;
}

/**
 * Used in both kinds of menu. An unknown `variant` is drawn as "secondary". A labelled action's
 * `qaType` goes to the label and not to the round button, so it never appears twice.
 */
export function ActionButton({
  action,
  index,
  isLabelVisible,
  openMenuHandler,
  closeMenuHandler,
  variant = 'default',
  qaType = action.qaType,
  isAnimationVisible,
}: ActionButtonProps) {
  const { label, icon: ItsIcon = PlusIcon } = action;

  function run() {
    // A sub-menu passes no index, so its buttons can't open a further level.
    if (hasMenuActions(action) && index !== undefined) openMenuHandler?.(index);
    if (!hasOnAction(action)) return undefined;
    // The menu closes as soon as the action has started, without waiting for a promise. The result
    // is returned so that the button receives it.
    const running = action.onAction?.();
    closeMenuHandler?.();
    return running;
  }

  return (
    <div className={pair({ isAnimationVisible })}>
      {label && isLabelVisible && (
        // Keyboards and screen readers use the round button, which has the same action.
        <ActionButtonBase variant="secondary" aria-hidden tabIndex={-1} qaType={qaType} onAction={run}>
          <LegacyText as="span" type="typeface-title-15">
            {label}
          </LegacyText>
        </ActionButtonBase>
      )}
      <ActionButtonBase
        variant={entryFor(VARIANTS, variant) ?? 'secondary'}
        isLabelHidden
        customIcon={<ItsIcon size="2xl" />}
        aria-label={label ?? __('Add')}
        qaType={label ? undefined : qaType}
        css={ROUND}
        onAction={run}
      />
    </div>
  );
}
ActionButton.displayName = 'Quorvel.ActionButton';

/**
 * The reversed column puts the first action at the bottom, nearest to the thumb's corner. All
 * menus of one position share the same place, so showing one and hiding another looks like a swap.
 */
const menu = recipe({
  base: {
    position: 'fixed',
    insetInlineEnd: '200',
    zIndex: 100,
    display: 'flex',
    flexDirection: 'column-reverse',
    alignItems: 'flex-end',
    gap: '150',
    marginBlockEnd: '[var(--env-safe-area-inset-bottom)]',
    pointerEvents: 'none',
    transitionProperty: 'opacity, translate',
    transitionDuration: 'short.m',
  },
  variants: {
    position: {
      'with-menu': { bottom: '[80px]' },
      'no-menu': { bottom: '200' },
      'with-footer': { bottom: '[96px]' },
    },
    isToggled: { false: { visibility: 'hidden', opacity: 'transparent', translate: '0 16px' } },
  },
});

export type FloatingPosition = 'with-menu' | 'no-menu' | 'with-footer';

/**
 * A hidden menu stays in the page, which lets it fade. `inert` keeps its buttons out of reach of
 * focus meanwhile, and `MenuFloatingAction` finds the visible menu by the absence of that
 * attribute.
 */
export const ActionButtonMenu = ({
  isToggled,
  position = 'with-menu',
  children,
}: {
  isToggled: boolean;
  position?: FloatingPosition;
  children: ReactNode;
}) => (
  <div className={menu({ position, isToggled })} inert={!isToggled}>
    {children}
  </div>
);
ActionButtonMenu.displayName = 'Quorvel.ActionButtonMenu';

const FIRST_FRAME = 20;
const APPEARING = 500;

export function MenuFloatingActionAnimation({ animation }: { animation: FloatingAnimation }) {
  // The start class must be drawn once before the active class joins it, or there would be no
  // change to animate. After `APPEARING`, both are removed, so a longer transition in these
  // classes would be cut short.
  const [hasStarted, hasEnded] = [useDelayedFlag(FIRST_FRAME), useDelayedFlag(APPEARING)];
  const appearing =
    !hasEnded && cx(animation.transitionSelfAppear, hasStarted && animation.transitionSelfAppearActive);
  return (
    <div className={cx(animation.floatClassName, appearing)}>
      <div className={animation.animationClassName}>{animation.children}</div>
    </div>
  );
}
MenuFloatingActionAnimation.displayName = 'Quorvel.MenuFloatingActionAnimation';
