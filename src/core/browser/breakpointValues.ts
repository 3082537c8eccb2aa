/** Media queries of the older layouts; new code uses the design system's `BREAKPOINTS`. */
export const breakpointValues = {
  screenStandardPhoneMin: '(min-width: 360px)',
  screenExtraSmallMax: '(max-width: 543px)',
  screenSmallMin: '(min-width: 544px)',
  screenSmallMax: '(max-width: 767px)',
  screenMediumMin: '(min-width: 768px)',
  screenMediumMax: '(max-width: 1023px)',
  screenLargeMin: '(min-width: 1024px)',
  screenLargeMax: '(max-width: 1199px)',
  screenExtraLargeMin: '(min-width: 1200px)',
  screenExtraLargeMax: '(max-width: 1400px)',
  screenXxLargeMin: '(min-width: 1401px)',
} as const;
