import { useRef, useState } from 'react';
import { __ } from '#src/clients/texts.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { EarlierWriteArrivedError } from '#src/core/graphql/writeKeys.ts';

/** One save at a time, by button or by key. After one that went through there is no other: the form is closing. */
export function useSaving() {
  const [isSaving, setIsSaving] = useState(false);
  const isTaken = useRef(false);
  async function save(write: () => Promise<void>, isShownAtField?: (error: unknown) => boolean) {
    if (isTaken.current) return;
    isTaken.current = true;
    setIsSaving(true);
    try {
      await write();
    } catch (error) {
      isTaken.current = false;
      setIsSaving(false);
      if (error instanceof EarlierWriteArrivedError || isShownAtField?.(error)) return;
      reportAndToastError(error, __('The segment couldn’t be saved. Your changes are still here.'), {
        area: 'customer-segmentation',
      });
    }
  }
  return { isSaving, save };
}
