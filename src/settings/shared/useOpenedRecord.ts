import { useEffect, useEffectEvent, useState } from 'react';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** The record as it was when its modal opened, even after it is deleted. An unknown record closes the modal. */
export function useOpenedRecord<Row>(
  record: Row | null | undefined,
  closeModal: RoutedModalProps['closeModal'],
) {
  const [opened] = useState(record);
  const leave = useEffectEvent(() => closeModal({ redirect: true }));
  useEffect(() => {
    if (!opened) leave();
  }, [opened]);
  return opened;
}
