import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';

const look = recipe({
  // Content that doesn't fit scrolls. Without the second rule, it would shrink instead.
  base: { minWidth: '0', minHeight: '0', '& > *': { flexShrink: 0 } },
  variants: {
    display: { flex: { display: 'flex' }, block: { display: 'block' } },
    direction: {
      vertical: { flexDirection: 'column', overflowX: 'hidden', overflowY: 'auto' },
      horizontal: { overflowX: 'auto', overflowY: 'hidden' },
      both: { overflow: 'auto' },
    },
    overscroll: { contain: { overscrollBehavior: 'contain' }, none: { overscrollBehavior: 'none' } },
    hideScrollbar: { true: { scrollbarWidth: 'none' } },
  },
  defaultVariants: { display: 'flex', direction: 'vertical' },
});

type ScrollAreaProps = AnyElementProps<{
  display?: 'flex' | 'block';
  direction?: 'vertical' | 'horizontal' | 'both';
  /** Stops the scrolling from continuing in surrounding areas, or also the bounce at the end. */
  overscroll?: 'contain' | 'none';
  hideScrollbar?: boolean;
}>;

/** A box whose content scrolls. */
export function ScrollArea({
  as: Element = 'div',
  display,
  direction,
  overscroll,
  hideScrollbar,
  ...rest
}: ScrollAreaProps) {
  return <Element {...getHtmlProps(rest, look({ display, direction, overscroll, hideScrollbar }))} />;
}
ScrollArea.displayName = 'Quorvel.DesignSystem.ScrollArea';
