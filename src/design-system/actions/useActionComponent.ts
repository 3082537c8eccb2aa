import type { ElementType, MouseEvent } from 'react';
import { AnchorBehaviour } from '#src/design-system/links/AnchorBehaviour.tsx';
import type { LinkTarget } from '#src/design-system/navigation/buildAnchorHref.ts';
import { ButtonBehaviour } from './ButtonBehaviour.tsx';
import { PlainElement } from './PlainElement.tsx';

/** What a press on a part does: follow a link or run an action. */
export interface ActionProps {
  linkTo?: string | LinkTarget;
  isExternal?: boolean;
  target?: string;
  replace?: boolean;
  onAction?: (event: MouseEvent<HTMLElement>) => unknown;
  isDisabled?: boolean;
  /** Set this when the action runs elsewhere. */
  isPending?: boolean;
}

/** Chooses the element for a part: a link, a button, or a plain element if there is nothing to press. */
export function useActionComponent<Props extends ActionProps>({
  linkTo,
  isExternal,
  target,
  replace,
  onAction,
  isDisabled,
  isPending,
  ...restProps
}: Props) {
  if (linkTo !== undefined) {
    const actionProps: ActionProps = { linkTo, isExternal, target, replace, onAction, isDisabled };
    return { Component: AnchorBehaviour as ElementType, hasAction: true, actionProps, restProps };
  }
  if (onAction || isPending) {
    const actionProps: ActionProps = { onAction, isDisabled, isPending };
    return { Component: ButtonBehaviour as ElementType, hasAction: true, actionProps, restProps };
  }
  return { Component: PlainElement as ElementType, hasAction: false, actionProps: {}, restProps };
}
