/**
 * Holds the shared curves and durations, and builds transitions from them with one entry per
 * property, all with the same timing.
 */
const easing = {
  easeInOut: 'cubic-bezier(0.4, 0, 0.2, 1)',
  easeOut: 'cubic-bezier(0.0, 0, 0.2, 1)',
  easeIn: 'cubic-bezier(0.4, 0, 1, 1)',
  sharp: 'cubic-bezier(0.4, 0, 0.6, 1)',
};

/** In milliseconds. */
export const duration = {
  shortest: 150,
  shorter: 200,
  short: 250,
  standard: 300,
  complex: 375,
  enteringScreen: 225,
  leavingScreen: 195,
};

/** The value of a CSS `transition`. */
function create(
  properties: string | string[] = ['all'],
  { duration: time = duration.standard, easing: curve = easing.easeInOut, delay = 0 } = {},
) {
  // Wrapping and flattening lets one name and a list take the same path: 'opacity' becomes
  // ['opacity'].
  return [properties]
    .flat()
    .map((property) => `${property} ${Math.round(time)}ms ${curve} ${Math.round(delay)}ms`)
    .join(',');
}

export const motion = { easing, duration, create };
