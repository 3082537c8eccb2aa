import { useState } from 'react';

/** For a dialog that a save waits for: `await ask()` gives what `answer` is called with. `answer` is there while it is open. */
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
