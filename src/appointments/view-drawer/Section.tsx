/*
 * Sets a small h3 heading above the content it is given, with the same gap between the heading and
 * each child.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const look = css({ display: 'flex', flexDirection: 'column', gap: '150' });

export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={look}>
    <Text as="h3" font="header-xs-semibold">
      {title}
    </Text>
    {children}
  </section>
);
