import { __ } from '#src/shared-ui/texts.ts';
import { ErrorPlaceholder } from './ErrorPlaceholder.tsx';
import { LegacyLoader } from './LegacyLoader.tsx';

/** Replaces a component whose code is loading or has failed to load. */
export const LoadableRetryView = ({ error, retry }: { error?: unknown; retry: () => unknown }) =>
  error ? <ErrorPlaceholder btnText={__('Retry')} btnAction={retry} /> : <LegacyLoader static />;
