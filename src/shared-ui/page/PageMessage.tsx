import type { ComponentProps } from 'react';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

/** A message for a page without any other content. */
export const PageMessage = ({ css, ...message }: Omit<ComponentProps<typeof EmptyState>, 'isWhole'>) => (
  <EmptyState isWhole headerAs="h1" css={{ minHeight: '[50dvh]', ...css }} {...message} />
);
