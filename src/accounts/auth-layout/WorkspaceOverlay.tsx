/*
 * Draws a workspace's name, its business type if there is one, and its social links, all centred
 * and in white. Each address goes through the same check on its way to the row of links, so the
 * row gets either an address that passed or undefined.
 */
import { isHttpUrl } from '#src/core/values/isHttpUrl.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { SocialLinksRow } from '#src/shared-ui/social-links/SocialLinksRow.tsx';

export interface OverlayWorkspace {
  name: string;
  businessType?: string;
  imageUrl?: string;
  marketplaceUrl?: string;
  facebookUrl?: string;
  instagramUrl?: string;
  twitterUrl?: string;
  websiteUrl?: string;
}

// The picture is dark in both themes.
const overlay = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '200',
  '& *': { color: '[white]' },
  '& a': { color: '[white]' },
});
const stack = css({ display: 'grid', gap: '50', textAlign: 'center' });

/**
 * The addresses arrive as plain strings. One that is missing, empty or turned down by isHttpUrl
 * becomes undefined, and the others stay as they are.
 */
const onTheWeb = (url: string | undefined) => (url && isHttpUrl(url) ? url : undefined);

/** The business that has sent the invitation. */
export const WorkspaceOverlay = ({ workspace }: { workspace: OverlayWorkspace }) => (
  <div className={overlay}>
    <div className={stack}>
      <Text font="header-l-semibold" color="onPrimary">
        {workspace.name}
      </Text>
      {workspace.businessType && (
        <Text font="body-ml-regular" color="onPrimary">
          {workspace.businessType}
        </Text>
      )}
    </div>
    <SocialLinksRow
      marketplaceUrl={onTheWeb(workspace.marketplaceUrl)}
      facebookUrl={onTheWeb(workspace.facebookUrl)}
      instagramUrl={onTheWeb(workspace.instagramUrl)}
      twitterUrl={onTheWeb(workspace.twitterUrl)}
      websiteUrl={onTheWeb(workspace.websiteUrl)}
    />
  </div>
);
