import { useEffect, useEffectEvent } from 'react';
import { goOnWithLine } from '#src/core/registry/loadAnew.ts';
import { tryAgain } from './absence.ts';
import { type FailureHeaders, LoadFailure } from './LoadFailure.tsx';

interface MissingPartProps {
  error: unknown;
  onRetry: () => void;
  headers?: FailureHeaders;
}

/** Replaces a part whose code failed to load: a section, a step, a field's editor. Everything around it stays. */
function MissingPart({ error, onRetry, headers }: MissingPartProps) {
  const askAgain = useEffectEvent(onRetry);
  useEffect(() => goOnWithLine(error, () => askAgain()), [error]);
  return <LoadFailure error={error} headers={headers} onRetry={() => tryAgain(error, onRetry)} />;
}

export const drawMissingPart = (error: unknown, onRetry: () => void, headers?: FailureHeaders) => (
  <MissingPart error={error} headers={headers} onRetry={onRetry} />
);
