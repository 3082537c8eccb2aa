/*
 * Draws the voucher card from finished texts, as three nested boxes. The outer one is an optional
 * grey ground, the middle one carries the colour gradient and the inner one holds the content. The
 * inner box normally has no background, so the gradient shows through it; for print it gets a
 * plain one, which leaves the gradient visible only as a border. The colour and the used state
 * together decide both the gradient and whether the text is light or dark.
 */
import type { ReactNode } from 'react';
import { THUMBNAIL_GRADIENTS } from '#src/catalog/shared/VoucherThumbnail.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';

/**
 * Without a matching background there is no padding either, so the card then fills its container.
 */
const ground = recipe({
  variants: {
    background: {
      'grey-light-100': { padding: '200', borderRadius: 'xl', background: 'background.pageFaded' },
      'grey-light-200': { padding: '200', borderRadius: 'xl', background: 'background.neutralFaded' },
    },
  },
});
/**
 * The padding is what remains visible as the border in print. The outer radius of 16px is slightly
 * larger than the 14px of the face, so that the corners follow each other.
 */
const edge = recipe({
  base: { width: 'fullWidth', marginInline: 'auto', padding: '25', borderRadius: '[16px]' },
  variants: { isNarrow: { true: { maxWidth: '[470px]' } } },
});
/**
 * The text is coloured for a strong gradient by default, and isPale switches it to the neutral
 * colour for light surfaces.
 */
const face = recipe({
  base: {
    display: 'grid',
    gridTemplateColumns: '[minmax(0, 1fr)]',
    justifyItems: 'center',
    gap: '200',
    padding: '300',
    borderRadius: '[14px]',
    textAlign: 'center',
    color: 'foreground.onLoud',
  },
  variants: {
    isPale: { true: { color: 'foreground.neutral' } },
    onlyBorder: { true: { background: 'background.base' } },
  },
});
const lines = css({ display: 'grid', gap: '50', maxWidth: 'fullWidth' });
/**
 * The lines are mixed from the current text colour at 35%, so they suit both light and dark text
 * without a variant of their own.
 */
const valueBlock = css({
  width: 'fullWidth',
  paddingBlock: '200',
  borderBlock: '1px solid color-mix(in srgb, currentColor 35%, transparent)',
});
const bookNow = css({
  paddingBlock: '100',
  paddingInline: '300',
  borderRadius: 'm',
  background: 'background.base',
  color: 'foreground.neutral',
});
const link = css({
  display: 'inline-flex',
  alignItems: 'center',
  cursor: 'pointer',
  fontWeight: '[600]',
  '&:hover, &:active': { textDecoration: 'underline' },
});

/**
 * Text takes its colour from the surrounding box, which is how isPale reaches every line. The css
 * prop comes after the spread, so a css passed by a caller is overwritten.
 */
const Line = (props: TextProps) => <Text overflow="break" {...props} css={{ color: 'inherit' }} />;

/**
 * The explicit button type matters inside a form, where a button submits by default.
 */
export const RedeemOnLink = ({ onAction, children }: { onAction: () => unknown; children: ReactNode }) => (
  <button type="button" data-qa="redeem-on" className={link} onClick={onAction}>
    {children}
    <ChevronRightIcon size="l" />
  </button>
);

interface VoucherVerticalProps {
  /** A name of `THUMBNAIL_GRADIENTS`. */
  color?: string;
  /**
   * Overrides the colour: a used voucher is drawn in metallic whatever its own colour is.
   */
  isUsed?: boolean;
  /** For print: the colour only as a border. */
  onlyBorder?: boolean;
  /**
   * Only the two grey names known to the ground have an effect; other values are ignored.
   */
  overWriteBackground?: string;
  /**
   * Any value but 100-percent, also none, limits the card to 470px.
   */
  maxWidth?: '470' | '100-percent';
  imageUrl?: string;
  locationName?: string;
  locationDescription?: string;
  noTextClamp?: boolean;
  voucherValueText?: string;
  voucherValueBig?: string;
  /** The value when it was sold. */
  voucherValueSmall?: string;
  voucherPrefix?: string;
  /**
   * A list may contain gaps, which are skipped when the codes are joined.
   */
  voucherCode?: string | readonly (string | null | undefined)[];
  bookNowButtonText?: string;
  redeemText?: ReactNode;
  /**
   * Becomes a link after redeemText, but only if redeemOnAction is given as well.
   */
  redeemServicesText?: string;
  redeemOnAction?: () => unknown;
  validityPeriod?: string;
  usageLimitText?: string;
  qaType?: string;
  className?: string;
}

/** A voucher as its owner sees it. */
export function VoucherVertical({
  color = 'purple',
  isUsed,
  onlyBorder,
  qaType,
  className,
  ...card
}: VoucherVerticalProps) {
  const { overWriteBackground: over, noTextClamp, redeemServicesText, redeemOnAction } = card;
  const shown = isUsed ? 'metallic' : color;
  // Narrows a free string to the names that the recipe has variants for.
  const background = over === 'grey-light-100' || over === 'grey-light-200' ? over : undefined;
  // Dark text is needed on the plain print background and on the metallic and gray gradients. A
  // used purple voucher, for example, is shown as metallic and so gets dark text.
  const isPale = Boolean(onlyBorder) || shown === 'metallic' || shown === 'gray';
  // The value block depends on voucherValueBig, so its caption never stands alone. A single code
  // and a list are both flattened to one list: "AB", null and "CD" become AB and CD with a dot
  // between them. Book now is a plain box that does nothing when clicked, as it only pictures the
  // button.
  return (
    <div {...getHtmlProps({ qaType, className }, ground({ background }))}>
      <div
        className={edge({ isNarrow: card.maxWidth !== '100-percent' })}
        style={{ background: THUMBNAIL_GRADIENTS[shown] }}
      >
        <div data-theme="light" className={face({ isPale, onlyBorder })}>
          <Avatar size="3xl" src={card.imageUrl} alt="" icon={StorefrontIcon} qaType="location-avatar" />
          <div className={lines}>
            <Line font="header-xs-semibold" lineLimit={noTextClamp ? undefined : 2} qaType="salon-name">
              {card.locationName}
            </Line>
            <Line lineLimit={noTextClamp ? undefined : 3} qaType="location-description">
              {card.locationDescription}
            </Line>
          </div>
          {card.voucherValueBig && (
            <div className={valueBlock}>
              <Line qaType="value-text">{card.voucherValueText}</Line>
              <Line font="header-l-semibold" qaType="remaining-value">
                {card.voucherValueBig}
                {card.voucherValueSmall && (
                  <Line as="span" font="body-s-regular">{` / ${card.voucherValueSmall}`}</Line>
                )}
              </Line>
            </div>
          )}
          <Line qaType="code">
            {card.voucherPrefix}: <b>{[card.voucherCode].flat().filter(Boolean).join(DotCharacter)}</b>
          </Line>
          {card.bookNowButtonText && (
            <div className={bookNow} data-qa="book-now-button">
              <Line font="body-s-semibold">{card.bookNowButtonText}</Line>
            </div>
          )}
          <div className={lines}>
            <Line qaType="redeem-text">
              {card.redeemText}
              {redeemServicesText && redeemOnAction && (
                <>
                  {' '}
                  <RedeemOnLink onAction={redeemOnAction}>{redeemServicesText}</RedeemOnLink>
                </>
              )}
            </Line>
            <Line qaType="validity-period">{card.validityPeriod}</Line>
            <Line qaType="usage-limit-text">{card.usageLimitText}</Line>
          </div>
        </div>
      </div>
    </div>
  );
}
// Gives the component a fixed name in React's developer tools.
VoucherVertical.displayName = 'Quorvel.VoucherVertical';
