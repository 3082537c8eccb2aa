/** Used by the older shared parts; new code uses `BREAKPOINTS`. */
export const SCREEN_WIDTHS = {
  xxsmall: '320px',
  xsmall: '360px',
  small: '544px',
  medium: '768px',
  large: '1024px',
  xlarge: '1200px',
  xxlarge: '1400px',
} as const;
