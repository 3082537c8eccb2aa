/*
 * Renders the package categories as a sortable list and keeps a local copy of the order while
 * drops are being saved. A drop is worked out by applyPackageDrop, shown from local state, then
 * sent with saveMove and followed by a reload through onChanged. Once the last queued save has
 * reloaded the list, the local copy is cleared and the groups from the props show again.
 */
import { SortableContext, verticalListSortingStrategy } from '@dnd-kit/sortable';
import { useState } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { useHeldFor } from '#src/core/hooks/useHeldFor.ts';
import { useTurns } from '#src/core/hooks/useTurns.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { PackageCategorySection } from './PackageCategorySection.tsx';
import { saveMove } from './packageChanges.ts';
import { applyPackageDrop, PACKAGES_SORTABLE_CONSTANTS, toSortableCategoryId } from './packageOrder.ts';
import { PackagesDragArea } from './PackagesDragArea.tsx';
import type { PackageGroup } from './usePackageGroups.ts';

interface PackageGroupsProps {
  groups: readonly PackageGroup[];
  /**
   * Sections can be sorted only while this is true. It also decides whether the local order may
   * replace the stored one.
   */
  isWhole: boolean;
  showPackages: boolean;
  /** Reads the list again. */
  onChanged: () => Promise<unknown>;
}

/** Shows a drop at once and saves it. Afterwards the list is loaded from the server. */
export function PackageGroups({ groups: stored, isWhole, showPackages, onChanged }: PackageGroupsProps) {
  const [unsaved, setUnsaved] = useState<readonly PackageGroup[]>();
  const inTurn = useTurns();
  // Turns true once an unsaved order has existed for SLOW_SAVE_MS, so quick saves show no message.
  // The output element stays mounted while empty, which lets screen readers announce the text when
  // it appears.
  const isSlow = useHeldFor(Boolean(unsaved), PACKAGES_SORTABLE_CONSTANTS.SLOW_SAVE_MS);
  // With isWhole false, an order still being saved is ignored and the groups from the props are
  // shown.
  const groups = (isWhole && unsaved) || stored;

  function drop(activeId: string, overId: string) {
    const dropped = applyPackageDrop(groups, activeId, overId);
    // Without a resulting move there is nothing to show or send.
    if (!dropped) return;
    // The next drop starts from this order, so a second drop made before the first is saved builds
    // on it.
    setUnsaved(dropped.groups);
    // Moves are sent one after the other, because each names its new neighbour.
    void inTurn(async (isLast) => {
      await saveMove(dropped.move);
      await onChanged();
      // With two quick drops, clearing after the first would make the second jump back until its
      // own save and reload are done.
      if (isLast()) setUnsaved(undefined);
    });
  }

  return (
    <PackagesDragArea groups={groups} onDrop={drop}>
      <SortableContext
        items={groups.map(({ id }) => toSortableCategoryId(id))}
        strategy={verticalListSortingStrategy}
      >
        <Flex direction="vertical" gap={showPackages ? '200' : '0'} css={{ paddingBlockEnd: '[96px]' }}>
          {groups.map((group) => (
            <PackageCategorySection
              key={group.id}
              isSortable={isWhole}
              group={group}
              showPackages={showPackages}
              onChanged={onChanged}
            />
          ))}
          <Text as="output" color="neutralFaded">
            {isSlow && __('The new position is still being saved…')}
          </Text>
        </Flex>
      </SortableContext>
    </PackagesDragArea>
  );
}
