/*
 * Renders a wrapping row of external link buttons from up to five optional addresses. An address
 * that is null, undefined, empty or refused by isSafeLink yields no button, and the row's div is
 * rendered even if none remain.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { isSafeLink } from '#src/localisation/texts/isSafeLink.ts';
import { __ } from '#src/shared-ui/texts.ts';

const row = css({ display: 'flex', flexWrap: 'wrap', gap: '200' });

type Address = string | null | undefined;

interface SocialLinksRowProps {
  marketplaceUrl?: Address;
  facebookUrl?: Address;
  instagramUrl?: Address;
  twitterUrl?: Address;
  websiteUrl?: Address;
}

/** Links to a business's other profiles and pages. */
export function SocialLinksRow({
  marketplaceUrl,
  facebookUrl,
  instagramUrl,
  twitterUrl,
  websiteUrl,
}: SocialLinksRowProps) {
  // The order here is the order on screen. Labels double as React keys, so they must differ from
  // each other in each language.
  const links: [label: string, url: Address][] = [
    [__('Online profile'), marketplaceUrl],
    ['Facebook', facebookUrl],
    ['Instagram', instagramUrl],
    ['Twitter', twitterUrl],
    [__('Website'), websiteUrl],
  ];
  return (
    <div className={row}>
      {links.map(
        ([label, url]) =>
          url &&
          isSafeLink(url) && (
            <LinkButton key={label} linkTo={url} isExternal>
              {label}
            </LinkButton>
          ),
      )}
    </div>
  );
}
