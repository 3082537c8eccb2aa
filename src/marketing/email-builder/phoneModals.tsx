/*
 * Passes the builder's panels to createModalRoute: the themes, the tiles for blocks and the
 * settings of one block. The last takes the block's id from the route and mirrors it in the
 * store's view while it is mounted. Apply and Cancel both close it; Cancel first restores the
 * block.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { BlockForm } from '#src/marketing/email-block-forms/BlockForm.tsx';
import { __ } from '#src/marketing/texts.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { findBlockById } from './blockKinds.ts';
import { blockName } from './blockTiles.ts';
import { BuilderSidePanel } from './BuilderSidePanel.tsx';
import { emailBuilderActions } from './builderStore.ts';
import { BlockTiles } from './ContentSidebar.tsx';
import { useAppDispatch, useAppState } from './EmailBuilderProvider.tsx';
import { ThemesPanel } from './ThemesPanel.tsx';

const { blocks, views } = emailBuilderActions;

export const ThemeModal = createModalRoute(
  ({ closeModal }: RoutedModalProps) => <ThemesPanel onClose={closeModal} />,
  'theme',
);

export const ContentBlockModal = createModalRoute(
  ({ closeModal }: RoutedModalProps) => <BlockTiles onClose={closeModal} />,
  'content-block',
);

function EditBlock({ closeModal, match }: RoutedModalProps) {
  const { blockId } = match.params;
  const dispatch = useAppDispatch();
  const block = useAppState((state) => findBlockById(state.blocks, blockId));
  const editingBlockId = useAppState((state) => state.views.meta?.editingBlockId);
  // The initial value of useState is kept, so this stays the block as it was at the first render,
  // however it is edited.
  const [before] = useState(block);

  const begin = useEffectEvent(() => {
    // Navigating again would drop `isNewBlock` from the view of a block that is already being
    // edited.
    if (editingBlockId !== blockId)
      dispatch(
        views.navigate({ name: 'CONTENT', meta: { selectedBlockId: blockId, editingBlockId: blockId } }),
      );
  });
  const end = useEffectEvent(() =>
    dispatch(views.navigate({ name: 'CONTENT', meta: { selectedBlockId: blockId } })),
  );
  useEffect(() => {
    begin();
    return () => end();
  }, [blockId]);

  function cancel() {
    // Replacing also removes fields added since then, which merging by `edit` would leave.
    if (before) dispatch(blocks.replace({ blockId: before.id, block: before }));
    closeModal({ redirect: true });
  }
  // The block can be gone from the store, and the hooks above must run before this return.
  if (!block) return null;
  return (
    <BuilderSidePanel
      title={blockName(block)}
      onBack={() => closeModal({ redirect: true })}
      primaryAction={{
        qaType: 'edit-block-apply-button',
        children: __('Apply'),
        onAction: () => closeModal({ redirect: true }),
      }}
      secondaryAction={{ qaType: 'edit-block-cancel-button', children: __('Cancel'), onAction: cancel }}
    >
      <BlockForm block={block} />
    </BuilderSidePanel>
  );
}
export const EditBlockModal = createModalRoute(EditBlock, 'content-block', 'blockId');
