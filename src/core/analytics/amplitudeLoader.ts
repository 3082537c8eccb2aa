const importAnalytics = () => import('./ampli.ts');

let loading: ReturnType<typeof importAnalytics> | undefined;

export const amplitudeLoader = {
  /** Callers share one request. After a failure, the next caller tries again. */
  getInstance: () =>
    (loading ??= importAnalytics().catch((error: unknown) => {
      loading = undefined;
      throw error;
    })),
};

amplitudeLoader.getInstance().catch((error) => console.error('Failed to load Amplitude module:', error));
