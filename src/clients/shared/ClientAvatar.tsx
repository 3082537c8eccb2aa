/*
 * Draws a client's avatar and, where it applies, a small mark for a blocked client or a card on
 * file. ClientAvatar chooses the path: an icon for walk-in clients, a direct drawing if the caller
 * already knows about the picture, and otherwise a lookup in the store. The lookup also requests a
 * stale avatar again and then hands over to the same Picture component. What the caller passes
 * takes precedence over what the store holds.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { hueOf } from '#src/clients/tags/hueOf.ts';
import { __ } from '#src/clients/texts.ts';
import { isAvatarStale, loadCustomerAvatar } from '#src/core/entities/avatarLoaders.ts';
import { pickDesignSystemAvatarImageKey } from '#src/core/entities/avatarSizes.ts';
import { customerAvatarSelectors } from '#src/core/entities/customerAvatarSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { CardFilledIcon } from '#src/design-icons/CardFilledIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { SneakerMoveIcon } from '#src/design-icons/SneakerMoveIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import type { AvatarSize } from '#src/design-system/avatar/avatarLook.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { isWalkInCustomerId } from './clientIds.ts';

const FRAME = { position: 'relative', display: 'inline-flex', flexShrink: 0 } as const;
const frame = css(FRAME);
// On a small picture the mark would cover the second letter.
const smallFrame = css({ ...FRAME, '--mark-place': '-7px' });
/**
 * Sizes that use the frame with the mark pushed further out, to -7px; the others use the -2px
 * fallback in MARK.
 */
const SMALL: readonly AvatarSize[] = ['2xs', 'xs', 's'];

const MARK = {
  position: 'absolute',
  insetInlineEnd: '[var(--mark-place, -2px)]',
  insetBlockEnd: '[var(--mark-place, -2px)]',
  display: 'flex',
  padding: '25',
  borderRadius: 'rounded',
  boxShadow: '[0 0 0 2px {colors.background.page}]',
} as const;
const blockedMark = css({ ...MARK, background: 'background.danger', color: 'foreground.onLoud' });
const cardMark = css({ ...MARK, background: 'background.primary', color: 'foreground.onPrimary' });

interface ClientAvatarProps {
  customerId?: string | null;
  size?: AvatarSize;
  /** If missing, the picture and marks are looked up; null means that there is no picture. */
  avatarUrl?: string | null;
  firstName?: string;
  lastName?: string;
  /** Where only the whole name is known. */
  initials?: string;
  hasPaymentMethod?: boolean;
  isBlocked?: boolean;
}

/** A client's picture or initials, marked when they are blocked or have a card on file. */
export function ClientAvatar({ customerId, size = 'xl', ...known }: ClientAvatarProps) {
  if (isWalkInCustomerId(customerId)) return <Avatar icon={SneakerMoveIcon} variant="neutral" size={size} />;
  // Tests for undefined and not for a falsy value, because null is an answer too: it goes straight
  // to Picture and shows no image. Without an id there is nothing to look up.
  if (!customerId || known.avatarUrl !== undefined)
    return <Picture customerId={customerId} size={size} {...known} />;
  return <LookedUp customerId={customerId} size={size} {...known} />;
}

/**
 * A component of its own, because hooks can't be called conditionally: this way the store
 * subscription and the loading happen only for avatars that need them.
 */
function LookedUp({
  customerId,
  size,
  ...known
}: ClientAvatarProps & { customerId: string; size: AvatarSize }) {
  const stored = useSelector((state: StoreState) =>
    customerAvatarSelectors.getCustomerAvatarWithFallback(state, customerId),
  );
  const fetchedTimestamp = stored?.fetchedTimestamp;
  // Runs again when the client or the timestamp changes, so each newly stored avatar is checked
  // for staleness once more.
  useEffect(() => {
    // Without the picture the initials stay.
    if (isAvatarStale(fetchedTimestamp)) loadCustomerAvatar(customerId, fetchedTimestamp).catch(() => {});
  }, [customerId, fetchedTimestamp]);

  // The fallbacks use ??, so an explicit false from the caller wins over a true in the store. For
  // example, isBlocked={false} hides the mark of a client stored as blocked.
  return (
    <Picture
      {...known}
      customerId={customerId}
      size={size}
      avatarUrl={stored?.avatar?.[pickDesignSystemAvatarImageKey(size)]}
      firstName={known.firstName ?? stored?.firstName}
      isBlocked={known.isBlocked ?? stored?.customerBlocked}
      hasPaymentMethod={known.hasPaymentMethod ?? stored?.paymentMethodDefined}
    />
  );
}

function Picture({ customerId, avatarUrl, hasPaymentMethod, isBlocked, ...person }: ClientAvatarProps) {
  // The colour comes from the id, so a client has the same one wherever this is shown; without an
  // id the avatar is neutral.
  const look = customerId ? { color: hueOf(customerId) } : { variant: 'neutral' as const };
  const avatar = <Avatar data-qa="client-avatar" src={avatarUrl ?? undefined} {...look} {...person} />;
  if (!isBlocked && !hasPaymentMethod) return avatar;
  // There is room for one mark, and being blocked outranks having a card.
  const Icon = isBlocked ? ProhibitIcon : CardFilledIcon;
  // The size is part of person, which also passes it to Avatar. The hidden text gives the mark's
  // meaning to screen readers, since the icon alone doesn't.
  return (
    <span className={person.size && SMALL.includes(person.size) ? smallFrame : frame}>
      {avatar}
      <span className={isBlocked ? blockedMark : cardMark}>
        <Icon size="xs" />
        <VisuallyHidden>{isBlocked ? __('Blocked') : __('Card on file')}</VisuallyHidden>
      </span>
    </span>
  );
}
