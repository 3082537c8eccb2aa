import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';

/** Options for `navigateBack`: somebody who came from the settings returns to exactly that page. */
export function useCameFromSettings() {
  const strict = useLocationValue(({ state }) => {
    const { from, redirectFrom } = (state ?? {}) as Record<string, unknown>;
    return [from, redirectFrom].some(
      (path) => typeof path === 'string' && path.includes(SETTINGS_PATHS.ROOT),
    );
  });
  return { strict };
}
