import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

const place = css({ display: 'flex', flexDirection: 'column', minHeight: '[100dvh]' });

/** For pages without the frame. */
export const WholeWindow = ({ children }: { children: ReactNode }) => (
  <main className={place}>{children}</main>
);
