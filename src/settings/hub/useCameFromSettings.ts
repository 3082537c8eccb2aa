import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';

/** The options for `navigateBack`: who came from the settings goes back to exactly that page. */
export function useCameFromSettings() {
  const strict = useLocationValue(({ state }) => {
    const { from, redirectFrom } = (state ?? {}) as Record<string, unknown>;
    return [from, redirectFrom].some(
      (path) => typeof path === 'string' && path.includes(SETTINGS_PATHS.ROOT),
    );
  });
  return { strict };
}
