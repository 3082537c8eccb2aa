/*
 * Shows a title with an external link below it, both centred. The caller supplies the words and
 * the address, so they must arrive already translated.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * At the tablet size, the space is 32 pixels above and none below.
 */
const centred = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '50',
  paddingBlock: '200',
  textAlign: 'center',
  tablet: { paddingBlock: '[32px 0]' },
});

interface CustomerAccountLinkProps {
  title: string;
  linkText: string;
  url: string;
}

/** For a salon's clients, whose sign-in is elsewhere. */
export const CustomerAccountLink = ({ title, linkText, url }: CustomerAccountLinkProps) => (
  <div className={centred}>
    <Text font="header-xs-semibold">{title}</Text>
    <Link text={linkText} font="body-s-medium" linkTo={url} isExternal qaType="customer-account-link" />
  </div>
);
