import type { ReactNode } from 'react';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';

export type Fact = [label: string, value: ReactNode];

/** Labels at the start, values at the end. A fact without a value is left out. */
export const Facts = ({ facts }: { facts: readonly Fact[] }) => (
  <DescriptionList rowGap={12}>
    {facts
      .filter(([, value]) => value)
      .map(([label, value]) => (
        <DescriptionList.Item key={label} direction="row" title={label} description={value} />
      ))}
  </DescriptionList>
);
