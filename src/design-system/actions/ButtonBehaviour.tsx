/*
 * Joins the press handling of usePressable, the focus ring and an optional loader in a bare button
 * element.
 */
import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { busyLook } from './busyLook.ts';
import { useFocusRingStyles } from './useFocusRingStyles.ts';
import { type PressableOptions, usePressable } from './usePressable.ts';

export type ButtonBehaviourProps = HtmlProps<
  'button',
  PressableOptions & {
    /** Covers the children while the action runs. */
    loader?: ReactNode;
  }
>;

/** A pressable element without a look of its own. */
export function ButtonBehaviour({
  onAction,
  isDisabled,
  isPending: isSaidToBePending,
  type,
  disableStopPropagation,
  onClick,
  loader,
  children,
  ...rest
}: ButtonBehaviourProps) {
  const focusRing = useFocusRingStyles();
  const { isPending, pressableProps } = usePressable({
    onAction,
    isDisabled,
    isPending: isSaidToBePending,
    type,
    disableStopPropagation,
    onClick,
  });
  // Without a loader the children stay visible while pending, since busyLook would otherwise leave
  // the button blank. The loader's root element needs the data-loader attribute, because busyLook
  // hides the other child elements.
  const isCovered = Boolean(loader) && isPending;

  // The props from usePressable come last, so they win over attributes of the same name in the
  // rest.
  return (
    <button {...getHtmlProps(rest, focusRing, isCovered && busyLook())} {...pressableProps}>
      {children}
      {isCovered && loader}
    </button>
  );
}
ButtonBehaviour.displayName = 'Quorvel.DesignSystem.ButtonBehaviour';
