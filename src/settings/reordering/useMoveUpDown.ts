import { useLayoutEffect, useRef, useState } from 'react';
import { useTurns } from '#src/core/hooks/useTurns.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { __ } from '#src/settings/texts.ts';

export interface Ordered {
  id: string;
  sortingId: number;
}

export interface OrderCalls {
  /** Called with the `sortingId` of the position that the item takes. */
  reorderApiCall: (id: string, sortingId: number) => Promise<unknown>;
  reloadApiCall?: () => Promise<unknown>;
  successMessage?: string;
}

/** Moves in a list that is sorted by `sortingId`. `shownList` has them at once, and the server's order afterwards. */
export function useMoveUpDown<Item extends Ordered>({
  list,
  reorderApiCall,
  reloadApiCall,
  successMessage,
}: OrderCalls & { list: readonly Item[] }) {
  const [wishedIds, setWishedIds] = useState<readonly string[]>();
  const newest = useRef(list);
  const failures = useRef(0);
  const inTurn = useTurns();
  useLayoutEffect(() => {
    newest.current = list;
  });

  const shownList = wishedIds?.flatMap((id) => list.find((item) => item.id === id) ?? []) ?? list;

  async function send(id: string, targetId: string) {
    // The move before this one has renumbered the list.
    const target = newest.current.find((item) => item.id === targetId);
    if (!target) return;
    try {
      await reorderApiCall(id, target.sortingId);
      await reloadApiCall?.();
      if (successMessage) toastService.addSuccessToast(successMessage);
    } catch {
      failures.current += 1;
      toastService.addErrorToast(__('The order could not be changed. Please try again later.'));
      // Perhaps only the answer was lost.
      await reloadApiCall?.().catch(() => {});
    }
  }

  async function move(from: number, to: number) {
    const [moved, target] = [shownList[from], shownList[to]];
    if (!moved || !target || moved === target) return;
    const others = shownList.filter((item) => item !== moved).map(({ id }) => id);
    setWishedIds(others.toSpliced(to, 0, moved.id));
    const failuresSoFar = failures.current;
    await inTurn(async (isLast) => {
      // After a failure, the waiting moves are dropped: they were made in an order that doesn't exist.
      if (failures.current === failuresSoFar) await send(moved.id, target.id);
      if (isLast()) setWishedIds(undefined);
    });
  }

  return {
    shownList,
    move,
    moveUp: (index: number) => move(index, index - 1),
    moveDown: (index: number) => move(index, index + 1),
  };
}
