/*
 * Shares the DOM elements of the header's slots through context: a header stores them with
 * `setRefs`, and portals read them from `refs`.
 */
import { createContext, type Dispatch, type ReactNode, type SetStateAction, useMemo, useState } from 'react';

export type HeaderPosition = 'left' | 'leftMiddle' | 'middle' | 'rightMiddle' | 'right';
export const HEADER_SLOT_REFS = {
  left: 'leftRef',
  leftMiddle: 'leftMiddleRef',
  middle: 'middleRef',
  rightMiddle: 'rightMiddleRef',
  right: 'rightRef',
} as const;

type HeaderRefs = Partial<Record<`${HeaderPosition}Ref`, HTMLElement | null>>;

/**
 * Both are optional because the default context is empty: without a provider, there is nowhere to
 * register a slot.
 */
interface HeaderPortalRefs {
  refs?: HeaderRefs;
  setRefs?: Dispatch<SetStateAction<HeaderRefs>>;
}

/** The slots of the page's header, once it has rendered them. */
export const HeaderPortalRefsContext = createContext<HeaderPortalRefs>({});

export function HeaderPortalRefsProvider({ children }: { children: ReactNode }) {
  const [refs, setRefs] = useState<HeaderRefs>({});
  // Keeps the same object until `refs` changes, so a render of the provider alone doesn't rerender
  // its consumers.
  const value = useMemo(() => ({ refs, setRefs }), [refs]);
  return <HeaderPortalRefsContext value={value}>{children}</HeaderPortalRefsContext>;
}
