/*
 * Wraps the kit's overlay with the shared look of a dragged copy.
 */
import { DragOverlay, type DragOverlayProps } from '@dnd-kit/core';
import { css } from '#src/design-system/foundations/css.ts';

const copy = css({ height: 'fullHeight', borderRadius: 'l', boxShadow: 'elevated', pointerEvents: 'none' });

/** The copy of the dragged item that follows the pointer. */
export function SortableDragOverlay({ style, children, ...rest }: DragOverlayProps) {
  // The overlay stays mounted between drags so that it can animate the drop. Without children it
  // gets null, as an empty wrapper would still show its shadow.
  return (
    <DragOverlay {...rest} style={{ cursor: 'grabbing', ...style }}>
      {children ? (
        <div aria-hidden className={copy}>
          {children}
        </div>
      ) : null}
    </DragOverlay>
  );
}
SortableDragOverlay.displayName = 'Quorvel.DesignSystem.SortableDragOverlay';
