/*
 * Shows the sortable area as a grid, as a list and inside a dialog. Each example keeps its order
 * in state, hands it to the area as ids and renders its items from the same array, so a drop comes
 * back through onReorder and redraws them in the new order. The line of text below prints the
 * stored order.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { GridLayout } from '#src/design-system/layout/GridLayout.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { SortableArea } from './SortableArea.tsx';
import { SortableGridItem } from './SortableGridItem.tsx';
import { DragHandle, SortableItem } from './SortableItem.tsx';

/**
 * Used both for the cell and for the copy under the pointer, so the two look alike.
 */
const Tile = ({ name, className }: { name: string; className?: string }) => (
  <Surface className={className} css={{ display: 'grid', placeItems: 'center', height: '1200' }}>
    <Text font="body-s-semibold">{name}</Text>
  </Surface>
);

function Tiles() {
  // The names double as ids and keys, so they have to be unique. The setter fits as onReorder
  // because it ignores the second argument, the move. "Add" isn't listed: its cell has no id and
  // takes no part in sorting.
  const [names, setNames] = useState(['Cut', 'Color', 'Balayage', 'Gloss', 'Fixed']);
  return (
    <SortableArea
      ids={names}
      onReorder={setNames}
      getLabel={(name) => name}
      renderOverlay={(name) => <Tile name={name} />}
    >
      <GridLayout
        columnCount={{ default: 2, tablet: 3 }}
        columnGap={12}
        rowGap={12}
        css={{ maxWidth: '[560px]', marginBlockEnd: '150' }}
      >
        {names.map((name) => (
          <SortableGridItem key={name} id={name} isDraggable={name !== 'Fixed'}>
            <Tile name={name} />
          </SortableGridItem>
        ))}
        <SortableGridItem>
          <Tile name="Add" />
        </SortableGridItem>
      </GridLayout>
      <Text>Order: {names.join(', ')}</Text>
    </SortableArea>
  );
}

const rows = css({ display: 'grid', gap: '100', maxWidth: '[560px]', marginBlockEnd: '150' });

/**
 * Has no renderOverlay, so the row itself moves. "Other" is pinned: its handle is disabled, and a
 * row dragged onto it goes to the nearest row that accepts a drop.
 */
function Rows() {
  const [names, setNames] = useState(['Cash', 'Card', 'Bank transfer', 'Other']);
  return (
    <SortableArea layout="list" ids={names} onReorder={setNames} getLabel={(name) => name}>
      <div className={rows}>
        {names.map((name) => (
          <SortableItem key={name} id={name} isDraggable={name !== 'Other'}>
            <ListItem variant="low">
              <ListItem.Prefix leftSection={<DragHandle name={name} />} />
              <ListItem.Content>
                <ListItem.Content.Label as="div" label={name} />
              </ListItem.Content>
            </ListItem>
          </SortableItem>
        ))}
      </div>
      <Text>Order: {names.join(', ')}</Text>
    </SortableArea>
  );
}

/**
 * Puts the list in a layer that has its own use for Escape. During a drag the area catches that
 * key first, so it cancels the drag and leaves the dialog open.
 */
function InDialog() {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        Change order
      </Button>
      <Modal title="Payment types" isOpen={isOpen} setOpen={setOpen}>
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            <Rows />
          </Modal.Body.Section>
        </Modal.Body>
      </Modal>
    </>
  );
}

export default { Grid: Tiles, List: Rows, 'In a dialog': InDialog };
