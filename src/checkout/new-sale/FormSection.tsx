/*
 * Stacks an h3 title and its children in one column; the h3 ranks below the h2 that StepLayout
 * gives a step.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const block = css({ display: 'flex', flexDirection: 'column', gap: '150' });

export const FormSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className={block}>
    <Text as="h3" font="header-xs-semibold">
      {title}
    </Text>
    {children}
  </div>
);
