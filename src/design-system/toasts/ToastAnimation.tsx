/*
 * Wraps a toast in the element that `toasts.css` can style by state and edge. The state becomes a
 * class such as `--is-exiting`, and `--is-top` is added when the position in `ToastContext`
 * contains "top", as in "top center".
 */
import './toasts.css';
import { type ReactNode, type Ref, use } from 'react';
import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { ToastContext, type ToastState } from './ToastContext.ts';

interface ToastAnimationProps {
  state: ToastState;
  /** Its position in the stack. */
  style?: InlineStyle;
  ref?: Ref<HTMLDivElement>;
  children?: ReactNode;
}

export function ToastAnimation({ state, style, ref, children }: ToastAnimationProps) {
  const isTop = use(ToastContext).toastsPosition.includes('top');
  return (
    <div ref={ref} className={cx('c-toasta__wrapper', `--is-${state}`, isTop && '--is-top')} style={style}>
      {children}
    </div>
  );
}
ToastAnimation.displayName = 'Quorvel.DesignSystem.ToastAnimation';
