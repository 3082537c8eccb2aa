type Areas = Promise<{ default: unknown }>;

let importAreas: (() => Areas) | undefined;
let loading: Areas | undefined;

/** Called at startup: says how to load the areas. */
export const setAreas = (load: () => Areas) => void (importAreas = load);

async function load(): Areas {
  try {
    return (await importAreas?.()) ?? { default: undefined };
  } catch (error) {
    loading = undefined;
    throw error;
  }
}

/**
 * Loads what the areas register, together with the frame. Everybody who is signed in needs it for the pages, drawers
 * and tables.
 */
export const loadAreas = (): Areas => (loading ??= load());

/** Settles once the requested areas have loaded or failed; immediately if nobody has requested them. */
export const areasOnTheirWay = () => loading?.catch(() => {});
