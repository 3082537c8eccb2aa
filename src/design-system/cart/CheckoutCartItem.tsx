/*
 * Wraps a cart line so that the whole of it can be selected or act as one control. The hook takes
 * the action out of the props and returns an overlay element together with the line's id. That id
 * goes on the outer element and, through the context, to the label and description inside.
 */
import './CheckoutCartItem.css';
import { useMemo } from 'react';
import type { ActionProps } from '#src/design-system/actions/useActionComponent.ts';
import { useActionOverlay } from '#src/design-system/actions/useActionOverlay.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { ColorBar, ExtraTime } from './CartColorBar.tsx';
import { Content } from './CheckoutCartContent.tsx';
import { CheckoutCartItemContext } from './CheckoutCartItemContext.ts';
import { Suffix } from './CheckoutCartSuffix.tsx';

/** A line of a cart. Consecutive lines in a card are joined, with a rule between them. */
export function CheckoutCartItem({
  isSelected = false,
  children,
  ...rest
}: HtmlProps<'div', ActionProps & { isSelected?: boolean; actionLabel?: string }>) {
  const { id, hasAction, overlay, restProps } = useActionOverlay(rest, 'mi-che__interaction');
  // A new object on each render would make all readers of the context render again; this one
  // changes only with the id.
  const line = useMemo(() => ({ id }), [id]);
  // When the line is not selected, undefined leaves aria-selected out instead of writing "false".
  // The id follows the spread, so the element and the context cannot disagree about it.
  return (
    <CheckoutCartItemContext value={line}>
      <div
        aria-selected={isSelected || undefined}
        {...getHtmlProps(restProps, 'mi-che__layout', hasAction && '--has-interaction')}
        id={id}
      >
        {(isSelected || hasAction) && (
          <div aria-hidden className={cx('mi-che__interaction-indication', isSelected && '--is-selected')} />
        )}
        {overlay}
        {children}
      </div>
    </CheckoutCartItemContext>
  );
}
CheckoutCartItem.displayName = 'Quorvel.DesignSystem.CheckoutCartItem';
CheckoutCartItem.Context = CheckoutCartItemContext;
CheckoutCartItem.Content = Content;
CheckoutCartItem.Suffix = Suffix;
CheckoutCartItem.ColorBar = ColorBar;
CheckoutCartItem.ExtraTime = ExtraTime;
CheckoutCartItem.DotCharacter = DotCharacter;
