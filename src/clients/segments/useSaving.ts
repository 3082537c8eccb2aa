import { useRef, useState } from 'react';
import { __ } from '#src/clients/texts.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { EarlierWriteArrivedError } from '#src/core/graphql/writeKeys.ts';

/**
 * Allows one save at a time, by button or key. After a successful save there is no other, since the form is closing.
 */
export function useSaving() {
  const [isSaving, setIsSaving] = useState(false);
  const isTaken = useRef(false);
  /** `write` returns false if the person wants to check something first. */
  async function save(write: () => Promise<unknown>, isShownAtField?: (error: unknown) => boolean) {
    if (isTaken.current) return;
    const setTaken = (isOnItsWay: boolean) => {
      isTaken.current = isOnItsWay;
      setIsSaving(isOnItsWay);
    };
    setTaken(true);
    try {
      if ((await write()) === false) setTaken(false);
    } catch (error) {
      setTaken(false);
      if (error instanceof EarlierWriteArrivedError || isShownAtField?.(error)) return;
      reportAndToastError(
        error,
        __('The segment couldn’t be saved. Your changes are still here. Please try again.'),
        {
          area: 'customer-segmentation',
        },
      );
    }
  }
  return { isSaving, save };
}
