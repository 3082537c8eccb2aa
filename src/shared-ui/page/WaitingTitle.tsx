import type { ReactNode } from 'react';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { PAGE_TITLE_FONT } from './pageFonts.ts';

/** The title of a page whose record is still loading. Until then, screen readers find the kind of record: "Report". */
export const WaitingTitle = ({ children }: { children: ReactNode }) => (
  <>
    <VisuallyHidden>{children}</VisuallyHidden>
    <Text.Skeleton font={PAGE_TITLE_FONT} width={200} />
  </>
);
