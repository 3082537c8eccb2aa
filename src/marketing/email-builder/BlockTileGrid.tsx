/*
 * Shows the kinds of block as tiles in two columns, each of which can be pressed or dragged. A
 * press hands the type to onSelect; a drag carries it in the data of the dnd-kit draggable, for
 * the drop handler of the surrounding DndContext. The grid itself adds nothing to the email.
 */
import { useDraggable } from '@dnd-kit/core';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { BLOCK_TILES } from './blockTiles.ts';
import { KNOWN_BLOCK_TYPES, type KnownBlockType } from './emailDocument.ts';

const grid = css({ display: 'grid', gridTemplateColumns: 'repeat(2, minmax(0, 1fr))', gap: '200' });
const content = css({
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  justifyContent: 'center',
  gap: '100',
  minHeight: '[88px]',
  padding: '150',
  textAlign: 'center',
});

interface BlockTileProps {
  icon: DesignIconComponent;
  title: string;
  /**
   * 'placeholder-disabled' makes the tile dotted and impossible to press; DraggableTile uses it to
   * mark the place of the tile being dragged.
   */
  variant?: 'placeholder-disabled' | 'active' | 'default';
  cursor?: 'grab' | 'grabbing';
  qaType?: string;
  onAction?: () => void;
}

/** A kind of block. */
export function BlockTile({ icon: ItsIcon, title, variant, cursor, ...rest }: BlockTileProps) {
  const isPlaceholder = variant === 'placeholder-disabled';
  return (
    <SelectableCard
      {...rest}
      isSelected={variant === 'active' || undefined}
      isDisabled={isPlaceholder || undefined}
      variant={isPlaceholder ? 'dotted' : undefined}
      style={{ cursor }}
    >
      <div className={content}>
        <ItsIcon size={useIsMobile() ? '2xl' : 'm'} color="accent" />
        <Text font="body-s-medium" overflow="break">
          {title}
        </Text>
      </div>
    </SelectableCard>
  );
}

function DraggableTile({
  type,
  onSelect,
}: {
  type: KnownBlockType;
  onSelect: (type: KnownBlockType) => void;
}) {
  // The prefix sets these ids apart from those of other draggables in the same context, and the
  // data holds the bare type so that nobody has to cut it out of the id. No transform is used: the
  // tile stays in the grid during a drag.
  const { setNodeRef, listeners, isDragging } = useDraggable({ id: `tile-${type}`, data: { type } });
  const { label, icon } = BLOCK_TILES[type];
  return (
    <div ref={setNodeRef} {...listeners}>
      <BlockTile
        icon={icon}
        title={label()}
        variant={isDragging ? 'placeholder-disabled' : 'default'}
        cursor="grab"
        qaType={`block-tile-${type}`}
        onAction={() => onSelect(type)}
      />
    </div>
  );
}

/** Press one to have it in the mail, or drag it to its place. */
export const BlockTileGrid = ({
  kinds = KNOWN_BLOCK_TYPES,
  onSelect,
}: {
  /**
   * The tiles follow this order. A type may occur only once, as it is both the React key and part
   * of the draggable's id.
   */
  kinds?: readonly KnownBlockType[];
  onSelect: (type: KnownBlockType) => void;
}) => (
  <div className={grid}>
    {kinds.map((type) => (
      <DraggableTile key={type} type={type} onSelect={onSelect} />
    ))}
  </div>
);
