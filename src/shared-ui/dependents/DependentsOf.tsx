import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { type Doomed, readDependents } from './dependents.ts';
import { DependentsList } from './DependentsList.tsx';

/** For dialogs that aren't a `confirmEnding`: what depends on these records, once it is known. */
export function DependentsOf(doomed: Doomed) {
  const { data = [] } = useNewestRead(doomed, readDependents);
  return <DependentsList dependents={data} />;
}
