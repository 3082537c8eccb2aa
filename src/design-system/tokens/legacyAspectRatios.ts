/** For an older class map; new code uses an aspect ratio token. */
export const LEGACY_ASPECT_RATIOS = {
  'sixteen-nine': '1.78',
  sixteenNine: '1.78',
  'four-three': '1.3333',
  fourThree: '1.3333',
  square: '1',
  'seventeen-twelve': '1.4167',
  seventeenTwelve: '1.4167',
} as const;

export const ASPECT_RATIO_VALUES = {
  ...(Object.fromEntries(
    Object.entries(LEGACY_ASPECT_RATIOS).map(([name, ratio]) => [name, Number(ratio)]),
  ) as Record<keyof typeof LEGACY_ASPECT_RATIOS, number>),
  disabled: 0,
};
