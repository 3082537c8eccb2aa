/*
 * Shows a list in a modal where rows are dragged into a new order. ReorderDropList reports the old
 * and new index of a drop, useMoveUpDown sends the move, and the rows are drawn from the list that
 * the hook returns.
 */
import type { ReactNode } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { __ } from '#src/settings/texts.ts';
import { DraggableOrderRow, ReorderDropList } from './ReorderDropList.tsx';
import { type OrderCalls, type Ordered, useMoveUpDown } from './useMoveUpDown.ts';

interface ReorderProps<Entity> extends OrderCalls {
  /** In their order. */
  entities: readonly Entity[];
  title: string;
  renderItemContent: (entity: Entity) => ReactNode;
  /** Called when somebody presses "Done". */
  onSuccess: () => void;
  /**
   * Called when the modal is closed in another way than with "Done". Moves are sent as they are
   * made, so nothing is undone here.
   */
  onDismiss: () => void;
}

export default function ReorderDialog<Entity extends Ordered & { name?: string }>({
  entities,
  title,
  renderItemContent,
  onSuccess,
  onDismiss,
  ...calls
}: ReorderProps<Entity>) {
  // Draw `shownList`, not `entities`, or a dropped row would jump back until the server has
  // answered. With A, B, C, dragging index 0 to 2 shows B, C, A at once and sends A's id with C's
  // sortingId.
  const { shownList, move } = useMoveUpDown({ list: entities, ...calls });
  return (
    <Modal isOpen title={title} mobileHeight="hug" onClose={() => onDismiss()}>
      <Modal.Header description={__('Drag a row by its handle to move it. Changes are saved right away.')} />
      <Modal.Body>
        <Modal.Body.Section>
          <ReorderDropList onDragEnd={({ oldIndex, newIndex }) => void move(oldIndex, newIndex)}>
            {shownList.map((entity, index) => (
              <DraggableOrderRow
                key={entity.id}
                sortingId={entity.sortingId}
                index={index}
                name={entity.name}
              >
                {renderItemContent(entity)}
              </DraggableOrderRow>
            ))}
          </ReorderDropList>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button onAction={() => onSuccess()}>{__('Done')}</Button>
      </Modal.Footer>
    </Modal>
  );
}
