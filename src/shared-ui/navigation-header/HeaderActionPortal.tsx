import { type ReactNode, use } from 'react';
import { createPortal } from 'react-dom';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { HEADER_SLOT_REFS, HeaderPortalRefsContext, type HeaderPosition } from './HeaderPortalRefs.tsx';

interface HeaderActionPortalProps {
  position: HeaderPosition;
  children: (isMobile: boolean) => ReactNode;
}

/** On a phone or tablet, moves a page's action into its `NavigationHeader`. In a desktop browser, it stays in place. */
export function HeaderActionPortal({ position, children }: HeaderActionPortalProps) {
  const slot = use(HeaderPortalRefsContext).refs?.[HEADER_SLOT_REFS[position]];
  const isMobile = deviceDetails.platformDetails.isMobile();
  const action = children(isMobile);
  if (!isMobile) return action;
  return slot ? createPortal(action, slot) : null;
}
