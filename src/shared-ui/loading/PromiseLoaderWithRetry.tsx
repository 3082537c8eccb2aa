import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { getDisplayName } from '#src/core/components/getDisplayName.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { ErrorPlaceholder } from './ErrorPlaceholder.tsx';
import { LoaderContainer, type LoaderContainerProps } from './LoaderContainer.tsx';

type Load = () => Promise<unknown>;

/** Only the latest run counts: results are ignored if it was replaced or the view has unmounted. */
function useLoad(load: Load | undefined) {
  const [run, setRun] = useState({ load });
  const [ended, setEnded] = useState<{ run: typeof run; hasFailed: boolean }>();
  if (run.load !== load) setRun({ load });

  useEffect(() => {
    let isLatest = true;
    async function start(itsLoad: Load) {
      try {
        await itsLoad();
        if (isLatest) setEnded({ run, hasFailed: false });
      } catch (error) {
        if (!isLatest) return;
        console.error(error);
        setEnded({ run, hasFailed: true });
      }
    }
    if (run.load) void start(run.load);
    return () => {
      isLatest = false;
    };
  }, [run]);

  const outcome = ended?.run === run ? ended : undefined;
  return {
    isLoading: Boolean(load) && !outcome,
    hasFailed: outcome?.hasFailed,
    retry: () => setRun({ load }),
  };
}

interface PromiseLoaderProps extends LoaderContainerProps {
  /** Runs again whenever this function changes, so keep its identity stable. */
  loadPromise?: Load;
  /** Without this, the children are shown after a failure, too. */
  showFailedPlaceholder?: boolean;
  hideLoader?: boolean;
  /** Replaces the spinner. */
  loaderElement?: ReactNode;
}

/** Shows a loader, then the children, or an error with a button to try again. */
export function PromiseLoaderWithRetry({
  loadPromise,
  showFailedPlaceholder = true,
  if: isSaidToLoad = false,
  hideLoader = false,
  loaderElement,
  children,
  ...rest
}: PromiseLoaderProps) {
  const { isLoading, hasFailed, retry } = useLoad(loadPromise);
  if (isLoading || isSaidToLoad) return hideLoader ? null : (loaderElement ?? <LoaderContainer {...rest} />);
  if (hasFailed && showFailedPlaceholder)
    return <ErrorPlaceholder noBackground btnText={__('Retry')} btnAction={retry} />;
  return children;
}

/** The name that the team area uses. */
export const PromiseLoader = PromiseLoaderWithRetry;

export function withPromiseLoader<Props extends object>(
  View: ComponentType<Props>,
  loaderProps: PromiseLoaderProps,
) {
  const Loaded = (props: Props) => (
    <PromiseLoaderWithRetry {...loaderProps}>
      <View {...props} />
    </PromiseLoaderWithRetry>
  );
  Loaded.displayName = `withPromiseLoader(${getDisplayName(View as ComponentType<never>)})`;
  return Loaded;
}
