/*
 * Puts a second-level heading above its children and groups both in a section.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

const heading = css({ textStyle: 'header.xs.semibold', marginBlockEnd: '100' });

export const MobileMenuList = ({ header, children }: { header: string; children: ReactNode }) => (
  <section>
    <h2 className={heading}>{header}</h2>
    {children}
  </section>
);
