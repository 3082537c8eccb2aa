/*
 * Lays a fixed layer over the page while `show` is set, beside children that are rendered either
 * way. `withInteractiveState` wraps the view, which uses `hasAction` for its label and strips the
 * state props before the rest reach the element.
 */
import type { ReactNode } from 'react';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import { TouchScrollBoundary } from '#src/shared-ui/scrolling/ScrollableWrapper.tsx';
import { __ } from '#src/shared-ui/texts.ts';

/**
 * A transparent layer still covers the page and only lacks the colour, so just the false case has
 * a style.
 */
const layer = recipe({
  base: { position: 'fixed', inset: '0', zIndex: 99 },
  variants: { transparent: { false: { background: 'background.overlay' } } },
});

type OverlayProps = AnyElementProps<
  { show?: boolean; transparent?: boolean; backgroundChildren?: ReactNode } & InteractiveState
>;

function OverlayView({
  as: Element = 'div',
  show,
  transparent = false,
  backgroundChildren,
  children,
  ...rest
}: OverlayProps) {
  // The children stand next to the layer, not in it, so hiding the layer leaves them mounted,
  // while `backgroundChildren` go with it. The layer is named "Close" only when it has an action
  // to run.
  return (
    <TouchScrollBoundary>
      {show && (
        <Element
          data-qa="overlay"
          aria-label={rest.hasAction ? __('Close') : undefined}
          {...getHtmlProps(stripInteractiveStateProps(rest), layer({ transparent }))}
        >
          {backgroundChildren}
        </Element>
      )}
      {children}
    </TouchScrollBoundary>
  );
}
OverlayView.displayName = 'Quorvel.Overlay';

/** Dims the page behind an open menu; a press on it runs `onAction`. */
export const Overlay = withInteractiveState(OverlayView);

export const LegacyOverlay = Overlay;
