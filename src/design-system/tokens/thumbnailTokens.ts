/**
 * Turns an emoji size, a card height and a card icon size, given in px, into the tokens of one
 * thumbnail size. The image is 1.5 times the icon: for `xs`, 10.5 gives 15.75px.
 */
const size = (emoji: number, cardHeight: number, cardIcon: number) => ({
  state: { default: { emoji: { typography: `600 ${emoji}px/${emoji}px var(--font-body)` } } },
  paymentCard: { height: `${cardHeight}px`, icon: `${cardIcon}px`, image: `${cardIcon * 1.5}px` },
});

export const THUMBNAIL_TOKENS = {
  thumbnail: {
    size: {
      '2xs': size(11, 17, 9),
      xs: size(11, 20, 10.5),
      s: size(14, 23, 12),
      m: size(18, 29, 15),
      l: size(20, 34, 18),
      xl: size(24, 40, 21),
      '2xl': size(28, 46, 24),
      '3xl': size(32, 57, 30),
      '4xl': size(36, 69, 36),
      '5xl': size(48, 86, 45),
      '6xl': size(80, 86, 45),
    },
  },
};
