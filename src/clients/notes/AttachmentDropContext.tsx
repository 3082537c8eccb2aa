import { createContext, type ReactNode, type RefObject, use, useCallback, useEffect, useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { noop } from '#src/core/values/checks.ts';
import { useFileDragOver } from '#src/shared-ui/files/useFileDragOver.ts';

interface DragReceiver {
  func: (files: File[]) => void;
  priorityId: number;
  uniqueId: string;
}

/** The highest takes the files. */
export const DROP_PRIORITY = { TAB: 1, EDITED_NOTE: 2 };

interface AttachmentDrop {
  highlight: boolean;
  /** Files that were dropped when there was no receiver. They wait for the next one. */
  tempFileList: File[] | undefined;
  currentPriorityId: number | undefined;
  setTempFileList: (files: File[] | undefined) => void;
  addDragReceiver: (receiver: DragReceiver) => void;
  removeDragReceiver: (uniqueId: string) => void;
}

export const AttachmentDropContext = createContext<AttachmentDrop>({
  highlight: false,
  tempFileList: undefined,
  currentPriorityId: undefined,
  setTempFileList: noop,
  addDragReceiver: noop,
  removeDragReceiver: noop,
});

/** Whether the person may add notes and files to the open client. */
export function useMayWriteNotes() {
  const { viewNotes, manageOwnNotes, manageAllNotes } = usePermissions();
  return !useOpenedClient().client.deletedAt && Boolean(viewNotes && (manageOwnNotes || manageAllNotes));
}

/** Accepts files dropped anywhere on the drawer. If the open tab doesn't use files, they start a new note. */
export function AttachmentDropProvider({
  area,
  children,
}: {
  area: RefObject<HTMLElement | null>;
  children: ReactNode;
}) {
  const { openTab } = useOpenedClient();
  const [receivers, setReceivers] = useState<readonly DragReceiver[]>([]);
  const [tempFileList, setTempFileList] = useState<File[]>();
  const addDragReceiver = useCallback(
    (receiver: DragReceiver) => setReceivers((all) => [receiver, ...all]),
    [],
  );
  const removeDragReceiver = useCallback(
    (id: string) => setReceivers((all) => all.filter(({ uniqueId }) => uniqueId !== id)),
    [],
  );
  const [current] = receivers.toSorted((a, b) => b.priorityId - a.priorityId);

  function receive({ dataTransfer }: DragEvent) {
    const files = [...(dataTransfer?.files ?? [])];
    if (current) return current.func(files);
    setTempFileList(files);
    openTab('/notes');
  }
  const { highlight } = useFileDragOver(useMayWriteNotes() ? receive : undefined, area);

  return (
    <AttachmentDropContext
      value={{
        highlight,
        tempFileList,
        setTempFileList,
        currentPriorityId: current?.priorityId,
        addDragReceiver,
        removeDragReceiver,
      }}
    >
      {children}
    </AttachmentDropContext>
  );
}

/** True while files are held that would go to this receiver. `func` must be stable. */
export function useAttachmentDropReceiver(func: DragReceiver['func'], priorityId: number, uniqueId: string) {
  const { highlight, currentPriorityId, tempFileList, setTempFileList, addDragReceiver, removeDragReceiver } =
    use(AttachmentDropContext);
  useEffect(() => {
    addDragReceiver({ func, priorityId, uniqueId });
    return () => removeDragReceiver(uniqueId);
  }, [func, priorityId, uniqueId, addDragReceiver, removeDragReceiver]);

  const isCurrent = currentPriorityId === priorityId;
  useEffect(() => {
    if (!isCurrent || !tempFileList) return;
    setTempFileList(undefined);
    func(tempFileList);
  }, [isCurrent, tempFileList, setTempFileList, func]);
  return highlight && isCurrent;
}
