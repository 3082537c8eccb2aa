import type { ComponentProps } from 'react';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

/** What stands in place of a page that has nothing else to show. */
export const PageMessage = ({ css, ...message }: Omit<ComponentProps<typeof EmptyState>, 'isWhole'>) => (
  <EmptyState isWhole headerAs="h1" css={{ minHeight: '[50dvh]', ...css }} {...message} />
);
