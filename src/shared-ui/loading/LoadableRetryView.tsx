import { appI18n } from '#src/localisation/texts/appI18n.ts';
import { ErrorPlaceholder } from './ErrorPlaceholder.tsx';
import { LegacyLoader } from './LegacyLoader.tsx';

/** Stands in for a component whose code is on its way, or failed to come. */
export const LoadableRetryView = ({ error, retry }: { error?: unknown; retry: () => unknown }) =>
  error ? <ErrorPlaceholder btnText={appI18n.__('Retry')} btnAction={retry} /> : <LegacyLoader static />;
