/*
 * Renders a bar with a label, an optional description and room for content on both sides. `isOpen`
 * feeds a transition status, which decides whether the bar is in the DOM and whether it has its
 * visible class. The look comes from the props first, then from the context, whose defaults apply
 * without a provider.
 */
import './drawerMinimized.css';
import { createContext, type ReactNode, use, useId } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { useTransitionStatus } from '#src/design-system/motion/useTransitionStatus.ts';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * In milliseconds. The exit value is both the CSS duration and the timeout after which the bar is
 * removed, so a shorter timeout would cut the transition off.
 */
const TIMING = { animationEnterDuration: 200, animationExitDuration: 200 };

interface Look {
  variant: 'quiet' | 'loud';
  background: 'base' | 'elevated';
}

const Context = createContext<Look>({ variant: 'quiet', background: 'base' });
Context.displayName = 'Quorvel.DesignSystem.DrawerMinimized.Context';

interface DrawerMinimizedOptions extends Partial<Look>, ActionProps {
  isOpen: boolean;
  label: ReactNode;
  description?: ReactNode;
  prefix?: ReactNode;
  /** Extra buttons, such as one that discards the drawer. */
  suffix?: ReactNode;
  onExited?: () => void;
}

/** The remainder of a minimised drawer. Its action brings the drawer back. */
export function DrawerMinimized({
  isOpen,
  label,
  description,
  prefix,
  suffix,
  variant,
  background,
  onExited,
  ref,
  ...rest
}: Omit<HtmlProps<'div', DrawerMinimizedOptions>, 'children'>) {
  const defaults = use(Context);
  const labelId = useId();
  // Gives one ref object to the transition and the element, whether the caller passed an object, a
  // callback or nothing.
  const nodeRef = useObjectRef(ref);
  const { Component, hasAction, actionProps, restProps } = useActionComponent(rest);
  const status = useTransitionStatus({
    isOpen,
    appears: true,
    exitTimeout: TIMING.animationExitDuration,
    handleExited: onExited,
    nodeRef,
  });
  // Has to stay below the hooks, because React needs the same hooks on each render.
  if (status === 'exited') return null;

  // `style` is taken out so that it can be spread after the duration, which lets a caller override
  // it.
  const { style, ...attributes } = getHtmlProps(
    restProps,
    'ml-drmin__layout',
    `--variant-${variant ?? defaults.variant}`,
    `--background-${background ?? defaults.background}`,
    status === 'entered' && '--is-visible',
  );
  const duration = isOpen ? TIMING.animationEnterDuration : TIMING.animationExitDuration;

  return (
    <div
      {...attributes}
      ref={nodeRef}
      inert={!isOpen}
      style={{ transitionDuration: `${duration}ms`, ...style }}
    >
      {hasAction && (
        <Component {...actionProps} aria-labelledby={labelId} className="ml-drmin__interaction" />
      )}
      {prefix}
      <div id={labelId} className="ml-drmin__label">
        <Text font="body-s-semibold" overflow="ellipsis">
          {label}
        </Text>
        {description && (
          <Text font="body-xs-regular" overflow="ellipsis">
            {description}
          </Text>
        )}
      </div>
      {suffix}
    </div>
  );
}
DrawerMinimized.displayName = 'Quorvel.DesignSystem.DrawerMinimized';
DrawerMinimized.Context = Context;
