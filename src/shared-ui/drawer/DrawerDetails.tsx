import type { ReactNode } from 'react';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';

/** The details of a record, in two columns. Missing ones are shown as a dash. */
export const DrawerDetails = ({ items }: { items: readonly (readonly [string, ReactNode])[] }) => (
  <DescriptionList>
    {items.map(([term, value], index) => (
      <DescriptionList.Item key={index} colspan={6} title={term} description={value || '–'} />
    ))}
  </DescriptionList>
);
