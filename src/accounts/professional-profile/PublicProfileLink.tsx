/*
 * Gives access to a person's public page with two buttons, one that opens it and one that copies
 * its address. A profile that isn't visible on the marketplace gets a callout instead, and no
 * address is built for it. The two props match fields of the profile, so the page can spread the
 * profile into this component.
 */
import { __ } from '#src/accounts/texts.ts';
import { copyToClipboard } from '#src/core/files/copyToClipboard.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { EyeSlashIcon } from '#src/design-icons/EyeSlashIcon.tsx';
import { OpenInNewIcon } from '#src/design-icons/OpenInNewIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { buildPublicProfileUrl } from './profile.ts';

const buttons = css({ display: 'flex', gap: '100' });

/** A link to the public page, or the reason why there is none. */
export function PublicProfileLink({
  slug,
  isVisibleOnMarketplace,
}: {
  slug: string;
  isVisibleOnMarketplace: boolean;
}) {
  // Called before the early return, because hooks must run in the same order on each render, even
  // if visibility changes.
  const isMobile = useIsMobile();
  if (!isVisibleOnMarketplace)
    return (
      <Callout
        icon={EyeSlashIcon}
        css={{ width: 'fullWidth' }}
        title={__('Your profile is hidden from the marketplace.')}
        description={__('It will go public once you provide services at a location with an online profile.')}
      />
    );
  const address = buildPublicProfileUrl(slug);
  // Both results are reported: the failure text tells people how to get the address by hand.
  const copy = () =>
    withOutcome(copyToClipboard(address), {
      done: __('Link copied'),
      failed: __('We couldn’t copy the link. Open your public page and copy its address.'),
    });
  // Shared by both buttons, whose labels are hidden on mobile to save room. `as const` keeps
  // `secondary` and `left` as literals; as plain strings they wouldn't fit props that accept only
  // certain values.
  const look = { variant: 'secondary', iconPosition: 'left', isLabelHidden: isMobile } as const;
  return (
    <div className={buttons}>
      <Button {...look} icon={OpenInNewIcon} linkTo={address} isExternal>
        {__('Public page')}
      </Button>
      <Button {...look} icon={CopyIcon} onAction={copy}>
        {__('Copy link')}
      </Button>
    </div>
  );
}
