import { createContext, type Dispatch, type SetStateAction, use, useId, useState } from 'react';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';

/** The ids of the titles that a drawer holds. */
export const DrawerNameContext = createContext<Dispatch<SetStateAction<readonly string[]>>>(() => {});
DrawerNameContext.displayName = 'Quorvel.DesignSystem.DrawerNameContext';

/** For a drawer, which takes its name for screen readers from the last of its titles. */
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
