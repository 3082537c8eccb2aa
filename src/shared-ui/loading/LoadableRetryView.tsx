import { __ } from '#src/shared-ui/texts.ts';
import { ErrorPlaceholder } from './ErrorPlaceholder.tsx';
import { LegacyLoader } from './LegacyLoader.tsx';

/** Stands in for a component whose code is on its way, or failed to come. */
export const LoadableRetryView = ({ error, retry }: { error?: unknown; retry: () => unknown }) =>
  error ? <ErrorPlaceholder btnText={__('Retry')} btnAction={retry} /> : <LegacyLoader static />;
