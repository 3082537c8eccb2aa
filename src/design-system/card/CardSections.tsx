/*
 * Renders the header, body and footer of a card with one component, CardSection, which differs
 * only by kind. Each look value comes from the section's own prop or else from CardContext, and
 * lookOf turns the result into styles. Outside a card the context's defaults apply, so a section
 * also works alone.
 */
import { use } from 'react';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';
import { mergeStyles, type StyleObject } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { CardContext, type CardSectionLook } from './CardContext.ts';

/**
 * The two scales differ for "s" and "m", where the sides get more room than the top and bottom:
 * "s" is 150 against 200.
 */
const VERTICAL = { none: '0', s: '150', m: '250', l: '400' } as const;
const HORIZONTAL = { none: '0', s: '200', m: '300', l: '400' } as const;
/**
 * "lowest" sets no background, so the card's own shows through.
 */
const GROUNDS = { lowest: undefined, lower: 'background.pageFaded', low: 'background.neutralFaded' } as const;

const ROW: StyleObject = { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '150' };
const KINDS = {
  header: { ...ROW, justifyContent: 'space-between', textStyle: 'header.xs.semibold' },
  body: { flexGrow: 1 },
  footer: ROW,
} satisfies Record<string, StyleObject>;

type Kind = keyof typeof KINDS;

/**
 * The tinted ground is added only together with a background of the section's own.
 */
const lookOf = lookFrom((look: CardSectionLook & { section: Kind }) =>
  mergeStyles(
    KINDS[look.section],
    { minWidth: '0', background: GROUNDS[look.subcomponentVariant] },
    look.subcomponentVariant !== 'lowest' && tintedGround,
    responsiveStyle(look.verticalPadding, (size) => ({ paddingBlock: VERTICAL[size] })),
    responsiveStyle(look.horizontalPadding, (size) => ({ paddingInline: HORIZONTAL[size] })),
  ),
);

type SectionProps = AnyElementProps<Partial<CardSectionLook> & { section?: Kind }>;

export function CardSection({
  as: Element = 'div',
  section = 'body',
  subcomponentVariant,
  verticalPadding,
  horizontalPadding,
  ...rest
}: SectionProps) {
  const card = use(CardContext);
  // Each value falls back separately: in a compact card, a section with verticalPadding "l" gets
  // 400 above and below, and keeps the card's "s", 200, at the sides.
  const look = lookOf({
    section,
    subcomponentVariant: subcomponentVariant ?? card.subcomponentVariant,
    verticalPadding: verticalPadding ?? card.verticalPadding,
    horizontalPadding: horizontalPadding ?? card.horizontalPadding,
  });
  return <Element {...getHtmlProps(rest, 's-crd__section', look)} />;
}
CardSection.displayName = 'Quorvel.DesignSystem.Card.Section';

/**
 * The kind comes after the props, so a section passed by the caller can't change it.
 */
export const CardHeader = (props: SectionProps) => <CardSection {...props} section="header" />;
CardHeader.displayName = 'Quorvel.DesignSystem.Card.Header';

export const CardFooter = (props: SectionProps) => <CardSection {...props} section="footer" />;
CardFooter.displayName = 'Quorvel.DesignSystem.Card.Footer';
