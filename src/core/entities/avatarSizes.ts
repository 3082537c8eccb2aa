/** The addresses of a picture, by size. */
export const IMAGE_SIZE_KEY = { THUMBURL: 'thumbUrl', MEDIUMURL: 'mediumUrl', FULLURL: 'fullUrl' } as const;

type ImageSizeKey = (typeof IMAGE_SIZE_KEY)[keyof typeof IMAGE_SIZE_KEY];

/**
 * A size found in neither list gets the medium picture, so an unknown size is not an error.
 */
const pickKey = (size: string, small: readonly string[], large: readonly string[]): ImageSizeKey => {
  if (small.includes(size)) return IMAGE_SIZE_KEY.THUMBURL;
  return large.includes(size) ? IMAGE_SIZE_KEY.FULLURL : IMAGE_SIZE_KEY.MEDIUMURL;
};

/**
 * Numbers become text first: 32 and '32' both give `thumbUrl`, while 48 is in neither list and
 * gives `mediumUrl`.
 */
export const pickAvatarImageKey = (size: string | number) =>
  pickKey(String(size), ['32'], ['96', '128', '176', 'xlarge', 'xxlarge', 'xxxlarge', 'xxxxlarge']);

export const pickDesignSystemAvatarImageKey = (size: string) =>
  pickKey(size, ['2xs', 'xs', 's'], ['4xl', '5xl', '6xl']);
