import { useState } from 'react';

/**
 * For a dialog that a save has to wait for: `await ask()` resolves with the value passed to `answer`, which exists only
 * while the dialog is open.
 */
export function useQuestion() {
  const [open, setOpen] = useState<{ resolve: (isSure: boolean) => void }>();
  const ask = () => new Promise<boolean>((resolve) => setOpen({ resolve }));
  const answer =
    open &&
    ((isSure: boolean) => {
      setOpen(undefined);
      open.resolve(isSure);
    });
  return { ask, answer };
}
