import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const twoColumns = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
  gap: '200',
});

/** The details of a record. Missing ones are shown as a dash. */
export const DrawerDetails = ({ items }: { items: readonly (readonly [string, ReactNode])[] }) => (
  <dl className={twoColumns}>
    {items.map(([term, value], index) => (
      <div key={index}>
        <Text as="dt" font="body-xs-regular" color="neutralFaded">
          {term}
        </Text>
        <Text as="dd" overflow="break">
          {value || '–'}
        </Text>
      </div>
    ))}
  </dl>
);
