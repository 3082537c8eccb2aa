import { useDroppable } from '@dnd-kit/core';
import { use, useEffect, useRef } from 'react';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { BlockForm } from '#src/marketing/email-block-forms/BlockForm.tsx';
import { __ } from '#src/marketing/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { DragStateContext, DROP_PLACES } from './blockDragging.ts';
import { findBlockById } from './blockKinds.ts';
import { BlockTileGrid } from './BlockTileGrid.tsx';
import { blockName } from './blockTiles.ts';
import { BuilderSidePanel } from './BuilderSidePanel.tsx';
import { emailBuilderActions } from './builderStore.ts';
import type { KnownBlockType } from './emailDocument.ts';
import { useAppDispatch, useAppState } from './EmailBuilderProvider.tsx';
import { useBlockIds } from './useBlockIds.ts';
import { useNewBlock } from './useFriendRewards.ts';

const { blocks, views } = emailBuilderActions;

/** The kinds of blocks. Pressing one adds it below the selected block, or at the end. */
export function BlockTiles({ onClose }: { onClose?: (options?: { redirect: boolean }) => void }) {
  const dispatch = useAppDispatch();
  const isPhone = useIsMobile();
  const ids = useBlockIds();
  const selectedId = useAppState((state) => state.views.meta?.selectedBlockId);
  const newBlock = useNewBlock();

  function add(type: KnownBlockType) {
    const block = newBlock(type);
    const index = selectedId === undefined ? -1 : ids.indexOf(selectedId);
    dispatch(blocks.add({ block, index: index < 0 ? ids.length : index + 1 }));
    // On a phone, the tiles close at once instead of by going back, because the settings open next.
    onClose?.({ redirect: true });
    const open = () => dispatch(views.navigateToBlockSidebar(block, true));
    if (isPhone) setTimeout(open);
    else open();
  }
  return (
    <BuilderSidePanel title={__('Content blocks')} onBack={onClose && (() => onClose())}>
      <BlockTileGrid onSelect={add} />
    </BuilderSidePanel>
  );
}

const zone = recipe({
  base: {
    position: 'absolute',
    inset: '0',
    zIndex: 1,
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    justifyContent: 'center',
    gap: '100',
    borderRadius: 'l',
    border: '[2px dashed {colors.border.danger}]',
    color: 'foreground.danger',
    background: 'background.base',
  },
  variants: { isOver: { true: { background: 'background.dangerFaded' } } },
});
const around = css({ position: 'relative', minHeight: '[320px]' });

/** A button that opens another panel disappears with its own, so the focus has to move. */
function useKeptFocus(panelId: string | undefined) {
  const place = useRef<HTMLDivElement>(null);
  const shownId = useRef(panelId);
  useEffect(() => {
    if (shownId.current === panelId) return;
    shownId.current = panelId;
    if (document.activeElement === document.body)
      place.current?.querySelector('button')?.focus({ preventScroll: true });
  }, [panelId]);
  return place;
}

/** Beside the mail: what can be put into it, or the settings of the block that is being edited. */
export function ContentSidebar() {
  const dispatch = useAppDispatch();
  const block = useAppState((state) => findBlockById(state.blocks, state.views.meta?.editingBlockId));
  const { active, over } = use(DragStateContext);
  const { setNodeRef } = useDroppable({ id: DROP_PLACES.REMOVAL });
  const place = useKeptFocus(block?.id);
  return (
    <div ref={setNodeRef} className={around}>
      {active && !active.type && (
        <div className={zone({ isOver: over?.id === DROP_PLACES.REMOVAL })}>
          <TrashIcon size="l" />
          <Text font="body-s-medium">{__('Drop the block here to remove it')}</Text>
        </div>
      )}
      <div ref={place}>
        {block ? (
          <BuilderSidePanel
            title={blockName(block)}
            // The block stays selected, so that the next one is added below it.
            onBack={() => dispatch(views.navigate({ name: 'CONTENT', meta: { selectedBlockId: block.id } }))}
          >
            <BlockForm key={block.id} block={block} />
          </BuilderSidePanel>
        ) : (
          <BlockTiles />
        )}
      </div>
    </div>
  );
}
