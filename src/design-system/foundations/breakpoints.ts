/** The smallest width in px for each name, which applies up to the next one. */
export const BREAKPOINTS = {
  default: 0,
  smalltablet: 512,
  tablet: 768,
  laptop: 1024,
  desktop: 1440,
} as const;

export type Breakpoint = keyof typeof BREAKPOINTS;

/** One value for all widths, or a value from each named width upwards. */
export type ResponsiveValue<Value> = Value | { [breakpoint in Breakpoint]?: Value };
