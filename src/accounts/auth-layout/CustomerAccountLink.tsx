import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { LegacyLink } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const centred = css({ display: 'grid', justifyItems: 'center', gap: '50', textAlign: 'center' });

interface CustomerAccountLinkProps {
  title: string;
  linkText: string;
  url: string;
}

/** For a salon's client who has come to the wrong door. */
export const CustomerAccountLink = ({ title, linkText, url }: CustomerAccountLinkProps) => (
  <Item.Content padding={useIsMobile() ? '16-0-16-0' : '32-0-0-0'}>
    <div className={centred}>
      <Text font="header-xs-semibold">{title}</Text>
      <LegacyLink variant="footer" linkTo={url} isExternal qaType="customer-account-link">
        {linkText}
      </LegacyLink>
    </div>
  </Item.Content>
);
