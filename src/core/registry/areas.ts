type Areas = Promise<{ default: unknown }>;

let importAreas: (() => Areas) | undefined;
let loading: Areas | undefined;

/** For the start: says where the areas are. */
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
 * Brings what the areas sign in, with the frame round it. Whoever counts as signed in has it: pages, drawers, and the
 * tables for the records.
 */
export const loadAreas = (): Areas => (loading ??= load());

/** Settled once those that somebody waits for are there, or have failed; at once where nobody has asked for them. */
export const areasOnTheirWay = () => loading?.catch(() => {});
