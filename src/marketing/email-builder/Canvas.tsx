/*
 * Draws the mail as a list of editable blocks on a ground that is also a drop target. The store
 * gives the order of the ids and the theme, and each block then reads its own content by id. The
 * drag state comes from the context that EmailBuilderDndProvider fills, so the canvas has to be
 * inside it.
 */
import { useDroppable } from '@dnd-kit/core';
import { use } from 'react';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/marketing/texts.ts';
import { DROP_PLACES, DragStateContext } from './blockDragging.ts';
import { frameLook } from './blockLooks.ts';
import { CanvasBlock } from './CanvasBlock.tsx';
import { emailBuilderActions } from './builderStore.ts';
import { useAppDispatch, useAppState } from './EmailBuilderProvider.tsx';
import { useBlockIds } from './useBlockIds.ts';

const ground = css({ minHeight: '[480px]', borderRadius: 'l', colorScheme: 'light' });

export const EmptyCanvas = () => (
  <EmptyState
    isWhole
    about="pictures"
    pictureName={__('Empty state')}
    header={__('Add a content block')}
    description={__('Click on a content block or drag & drop here to add a content block')}
  />
);

/** The email, which can be edited in place. */
export function Canvas() {
  const ids = useBlockIds();
  const theme = useAppState((state) => state.theme);
  const dispatch = useAppDispatch();
  const { isDragging } = use(DragStateContext);
  // The whole ground takes drops, so a tile can land in an empty mail too, where there is no block
  // to aim at.
  const { setNodeRef } = useDroppable({ id: DROP_PLACES.CANVAS });
  const look = frameLook(theme);
  return (
    // Light as the mail is, whatever the page around it.
    <div
      ref={setNodeRef}
      role="presentation"
      data-theme="light"
      className={ground}
      style={{ ...look.ground, cursor: isDragging ? 'grabbing' : undefined }}
      onClick={({ target, currentTarget }) => {
        // Clicks inside the mail bubble up to here as well. Only one on the bare ground has the
        // same target and currentTarget; without this check, a click that selects a block would
        // navigate a second time, without that block.
        if (target === currentTarget) dispatch(emailBuilderActions.views.navigate({ name: 'CONTENT' }));
      }}
    >
      <div style={look.sheet}>
        {ids.length ? ids.map((id) => <CanvasBlock key={id} id={id} />) : <EmptyCanvas />}
      </div>
    </div>
  );
}
