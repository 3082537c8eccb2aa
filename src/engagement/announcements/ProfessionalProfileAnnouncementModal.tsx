/*
 * Invites people to set up their profile, in words for either the workspace owner or a staff
 * member. The exported modal looks up the role, picks the variant and fixes the feature name; the
 * inner component only turns these into a layout. The primary button hands the profile route to
 * onPrimaryAction, while the secondary button and the layout's own closing share onClose.
 */
import { useIsWorkspaceOwner } from '#src/accounts/access/useIsWorkspaceOwner.ts';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import type { AnnouncementProps } from '#src/core/notices/announcementRegistry.ts';
import { IdentificationCardIcon } from '#src/design-icons/IdentificationCardIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/engagement/texts.ts';
import { FeatureAnnouncementLayout } from '#src/shared-ui/announcements/FeatureAnnouncementLayout.tsx';

interface ProfessionalProfileAnnouncementProps extends AnnouncementProps {
  /**
   * Reaches the layout as qaType and nothing else here. The value passed below is the same string
   * under which the view is registered.
   */
  featureName: string;
  /** Whether the text is about the whole team or about the person themselves. */
  variant: 'owner' | 'staff';
}

function ProfessionalProfileAnnouncement({
  featureName,
  variant,
  onClose,
  onPrimaryAction,
}: ProfessionalProfileAnnouncementProps) {
  // Title and description each test for the owner alone, so a further variant would silently get
  // the staff wording until both conditions are extended.
  return (
    <FeatureAnnouncementLayout
      qaType={featureName}
      title={
        variant === 'owner'
          ? __('Give everyone on your team their own profile')
          : __('Show clients who you are')
      }
      description={
        variant === 'owner'
          ? __('Profiles let clients see who’ll be taking care of them. Start with your own.')
          : __('Your profile shows your skills, portfolio and reviews, wherever you work.')
      }
      modalImage={<IdentificationCardIcon size="3xl" color="accent" />}
      backdropGradientVariant="purple"
      primaryButton={
        <Button size="l" onAction={() => onPrimaryAction(ACCOUNT_ROUTES.PROFESSIONAL_PROFILE)}>
          {__('Set up my profile')}
        </Button>
      }
      secondaryButton={
        <Button variant="secondary" size="l" onAction={onClose}>
          {__('Not now')}
        </Button>
      }
      onClose={onClose}
    />
  );
}

export default function ProfessionalProfileAnnouncementModal(announcement: AnnouncementProps) {
  const isOwner = useIsWorkspaceOwner();
  // The spread comes first so that the fixed name and the computed variant win over props of the
  // same name.
  return (
    <ProfessionalProfileAnnouncement
      {...announcement}
      featureName="professional_profile_announcement_v2"
      variant={isOwner ? 'owner' : 'staff'}
    />
  );
}
