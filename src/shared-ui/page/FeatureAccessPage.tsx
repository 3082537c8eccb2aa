/*
 * Fills the space of a flex parent with a background picture and centres an image, a title and an
 * explanation on it.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { PAGE_TITLE_FONT } from './pageFonts.ts';

/**
 * With `minHeight` at 0, the area can become lower than its content, which then scrolls here
 * instead of stretching the parent.
 */
const ground = css({
  flexGrow: 1,
  display: 'grid',
  placeItems: 'center',
  minHeight: '0',
  overflowY: 'auto',
  padding: '300',
  backgroundSize: 'cover',
  backgroundPosition: 'center',
});
const words = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '100',
  maxWidth: '[440px]',
  textAlign: 'center',
  textWrap: 'balance',
});
/**
 * The fixed size reserves the space before the image has loaded, so the texts don't jump.
 */
const picture = css({ width: '[112px]', height: '[112px]', marginBlockEnd: '200' });

interface FeatureAccessPageProps {
  featureTitle: string;
  /** Explains what is missing, and who can help. */
  description: string;
  featureImageSrc: string;
  /**
   * Ends up inside a quoted CSS `url("…")`, so spaces and parentheses are fine, but a double quote
   * has to be encoded.
   */
  backgroundImageSrc: string;
}

/** Replaces a whole feature that this person may not use. */
export const FeatureAccessPage = ({
  featureTitle,
  description,
  featureImageSrc,
  backgroundImageSrc,
}: FeatureAccessPageProps) => (
  <div
    className={ground}
    style={{ backgroundImage: `url("${backgroundImageSrc}")` }}
    data-qa="feature-access"
  >
    <div className={words}>
      <img src={featureImageSrc} alt="" className={picture} />
      <Text as="h1" font={PAGE_TITLE_FONT}>
        {featureTitle}
      </Text>
      <Text>{description}</Text>
    </div>
  </div>
);
