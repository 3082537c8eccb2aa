import { useEffect, useEffectEvent } from 'react';
import { goOnWithLine } from '#src/core/registry/loadAnew.ts';
import type { DrawMissingPart } from '#src/core/registry/viewPlaces.ts';
import { tryAgain } from './absence.ts';
import { LoadFailure } from './LoadFailure.tsx';

interface MissingPartProps {
  error: unknown;
  onRetry: () => void;
}

/** Replaces a part whose code failed to load: a section, a step, a field's editor. Everything around it stays. */
function MissingPart({ error, onRetry }: MissingPartProps) {
  const askAgain = useEffectEvent(onRetry);
  useEffect(() => goOnWithLine(error, () => askAgain()), [error]);
  return <LoadFailure error={error} onRetry={() => tryAgain(error, onRetry)} />;
}

export const drawMissingPart: DrawMissingPart = (error, onRetry) => (
  <MissingPart error={error} onRetry={onRetry} />
);
