/*
 * Two footers for the split layout: a centered, wrapping row for links and a centered logo. Either
 * can stand in SplitLayout's footer slot.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Logo } from '#src/design-system/logo/Logo.tsx';
import { LegacyLink } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';

const links = classOf({
  display: 'flex',
  flexWrap: 'wrap',
  justifyContent: 'center',
  columnGap: '200',
  rowGap: '100',
  padding: '300',
});
const extended = classOf({ paddingBlockEnd: '600' });

/**
 * Takes hasExtendedFooter out of the props so it doesn't land on the div; it just adds more space
 * at the bottom.
 */
export const SplitLayoutFooterLinks = ({
  hasExtendedFooter,
  ...rest
}: HtmlProps<'div', { hasExtendedFooter?: boolean }>) => (
  <div {...getHtmlProps(rest, links, hasExtendedFooter && extended)} />
);
SplitLayoutFooterLinks.displayName = 'Quorvel.SplitLayoutFooterLinks';

const logoPlace = classOf({ display: 'flex', justifyContent: 'center', paddingBlockStart: '300' });

/**
 * Without an address, or with an empty one, the logo is shown plain and not wrapped in a link.
 */
export const SplitLayoutFooterLogo = ({ linkTo }: { linkTo?: string }) => (
  <div className={logoPlace}>
    {linkTo ? (
      <LegacyLink linkTo={linkTo} noUnderline>
        <Logo size="s" />
      </LegacyLink>
    ) : (
      <Logo size="s" />
    )}
  </div>
);
SplitLayoutFooterLogo.displayName = 'Quorvel.SplitLayoutFooterLogo';
