import { createContext, type Dispatch, type SetStateAction, use, useId, useState } from 'react';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';

/** Sets the ids of the titles inside a drawer. */
export const DrawerNameContext = createContext<Dispatch<SetStateAction<readonly string[]>>>(() => {});
DrawerNameContext.displayName = 'Quorvel.DesignSystem.DrawerNameContext';

/** For a drawer, which is named after the last of its titles for screen readers. */
export function useDrawerName() {
  const [titleIds, setTitleIds] = useState<readonly string[]>([]);
  return { 'aria-labelledby': titleIds.at(-1), setTitleIds };
}

/** The id for a title that names the drawer. */
export function useDrawerTitleId(): string {
  const setTitleIds = use(DrawerNameContext);
  const titleId = useId();
  useClientLayoutEffect(() => {
    setTitleIds((ids) => [...ids, titleId]);
    return () => setTitleIds((ids) => ids.filter((id) => id !== titleId));
  }, [setTitleIds, titleId]);
  return titleId;
}
