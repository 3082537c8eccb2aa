import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { __ } from '#src/reports/texts.ts';

/** Replaces the loyalty dashboard while the program's data is being prepared. */
export const DashboardBeingSetUp = ({ title }: { title: string }) => (
  <EmptyState
    about="waiting"
    header={__('%{title} is being set up', { title })}
    description={__(
      'It can take up to 2 hours for loyalty data to appear. %{lineBreak} Please check back shortly.',
      { lineBreak: <br /> },
    )}
  />
);
