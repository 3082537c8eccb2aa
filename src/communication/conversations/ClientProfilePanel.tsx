/*
 * Shows the client of the open conversation at its side, with their contact details and the
 * actions the viewer may take. The route's parameters lead to a conversation, the conversation to
 * a client's id, and the id to the profile, so the data arrives in steps. The panel handles
 * loading and failure and draws the profile once there is one. What appears inside the profile
 * then depends on the viewer's permissions and on whether the client is blocked.
 */
import type { ReactNode } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { useOpenClient } from '#src/clients/shared/ClientLink.tsx';
import { useConnectDevice } from '#src/communication/connect/useConnectDevice.ts';
import { useCanManageClientConnect } from '#src/communication/data/access.ts';
import { useCustomerProfile } from '#src/communication/data/customers.ts';
import { useConversation } from '#src/communication/data/useConversation.ts';
import { __ } from '#src/communication/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { PhoneIcon } from '#src/design-icons/PhoneIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { ConnectErrorState } from './conversationStates.tsx';
import { BackButton, toggleProfile } from './ConversationHeader.tsx';
import { ContactDetailsModal } from './ContactDetailsModal.tsx';

/**
 * The zero minHeight lets the panel become smaller than its content inside a flex column, so that
 * it scrolls here and doesn't stretch its parent.
 */
const panel = css({
  flexGrow: 1,
  minHeight: '0',
  overflowY: 'auto',
  display: 'flex',
  flexDirection: 'column',
});
/**
 * Without flex: none the bar could shrink when the profile is taller than the panel.
 */
const bar = css({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minHeight: '[64px]',
  paddingInline: '[16px 8px]',
});
const body = css({ display: 'grid', gap: '300', padding: '[8px 20px 24px]' });
/**
 * A long name without spaces breaks anywhere rather than running out of the panel.
 */
const person = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '50',
  textAlign: 'center',
  overflowWrap: 'anywhere',
});
/**
 * Every button gets a column of the same width, and a single one fills the row. The 0 in minmax
 * keeps a long label from widening its column.
 */
const buttons = css({
  display: 'grid',
  gridAutoFlow: 'column',
  gridAutoColumns: 'minmax(0, 1fr)',
  gap: '100',
});
const section = css({ display: 'grid', gap: '150' });
const sectionHead = css({ display: 'flex', justifyContent: 'space-between', alignItems: 'baseline' });
/**
 * A long email address has to wrap inside the narrow panel, which needs both the zero minWidth and
 * the breaks anywhere.
 */
const contactRow = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minWidth: '0',
  overflowWrap: 'anywhere',
});

/**
 * The icon gets a capitalised name because JSX takes a lower-case tag for an HTML element.
 */
const ContactRow = ({ icon: ItsIcon, children }: { icon: DesignIconComponent; children: ReactNode }) => (
  <div className={contactRow}>
    <ItsIcon color="neutralFaded" />
    {children}
  </div>
);

/**
 * The address is read when the button is pressed, not when the panel is drawn, so the drawer's URL
 * starts from where the person is at that moment. The client goes along as a query parameter.
 */
const bookAppointment = (customerId: string) =>
  navigateTo(APPOINTMENT_DRAWER_PATHS.newUrl(window.location), {
    queryParams: { appt_customerId: customerId },
  });

/** Who the client is, and the way to all that the salon knows of them. */
export function ClientProfilePanel() {
  const params = useRouteParams();
  const { conversation, loading } = useConversation(params.conversationId);
  // The conversation's own client comes first. The route's parameter stands in while the
  // conversation is loading, or where it names no client. With neither, the id is undefined.
  const customerId = conversation?.customer?.id ?? params.customerId;
  const { profile, error, retry } = useCustomerProfile(customerId);
  // Small tablets count as phones here too. They get a way back at the start of the bar, wider
  // screens a cross at its end, and both call toggleProfile.
  const isPhone = useConnectDevice() === 'mobile';
  // A profile that is there stays on screen even when an error is set. Without one, an error shows
  // the retry, and the skeleton needs either an id or a conversation that is still loading. If
  // none of this holds, the bar stands alone.
  return (
    <aside className={panel} aria-label={__('Client profile')}>
      <div className={bar}>
        {isPhone && <BackButton onAction={toggleProfile} />}
        <Text as="h2" font="body-m-semibold" css={{ flexGrow: 1 }}>
          {__('Client profile')}
        </Text>
        {!isPhone && (
          <Button variant="tertiary" icon={CloseIcon} isLabelHidden onAction={toggleProfile}>
            {__('Hide profile')}
          </Button>
        )}
      </div>
      {profile && <Profile profile={profile} />}
      {!profile && !error && (customerId || loading) && <ProfileSkeleton />}
      {!profile && error && (
        <ConnectErrorState message={__('The client couldn’t be loaded.')} onRetry={retry} />
      )}
    </aside>
  );
}

/**
 * Uses the same body and person styles as the real profile, so padding and gaps stay the same when
 * the data arrives. Screen readers skip it.
 */
const ProfileSkeleton = () => (
  <div className={body} aria-hidden>
    <div className={person}>
      <Skeleton width={80} height={80} shape="rounded" />
      <Skeleton width={160} height={20} />
    </div>
    <Skeleton width="100%" height={40} />
  </div>
);

/**
 * The type is taken from the hook, so it follows the data. NonNullable matches the check in the
 * panel, which draws this with a profile at hand.
 */
function Profile({ profile }: { profile: NonNullable<ReturnType<typeof useCustomerProfile>['profile']> }) {
  const { id, fullName, firstName, lastName, avatar, email, contactNumber, isBlocked, createdAt } = profile;
  const { canBookAppointments, canSeeCustomerContactDetails } = usePermissions();
  // May be missing, and then the button to view the client isn't offered.
  const openClient = useOpenClient();
  // Editing takes this and the right to see contact details. With one of the two, the link stays
  // hidden.
  const canWrite = useCanManageClientConnect();
  // A blocked client can still be viewed but not booked. An empty email counts as none, just like
  // null, and a missing creation date leaves its line out.
  return (
    <div className={body}>
      <div className={person}>
        <ClientAvatar
          size="4xl"
          customerId={id}
          avatarUrl={avatar?.thumbUrl ?? null}
          firstName={firstName ?? undefined}
          lastName={lastName ?? undefined}
        />
        <Text font="header-s-semibold">{fullName}</Text>
        {createdAt && (
          <Text color="neutralFaded">
            {__('Client since %{date}', { date: formatDate(createdAt, { format: 'monthYearDate' }) })}
          </Text>
        )}
        {isBlocked && <Tag variant="danger">{__('Blocked')}</Tag>}
      </div>
      {(openClient || canBookAppointments) && (
        <div className={buttons}>
          {openClient && (
            <Button variant="secondary" onAction={() => openClient(id)}>
              {__('View client')}
            </Button>
          )}
          {canBookAppointments && !isBlocked && (
            <Button variant="secondary" onAction={() => bookAppointment(id)}>
              {__('Book now')}
            </Button>
          )}
        </div>
      )}
      <section className={section}>
        <div className={sectionHead}>
          <Text as="h3" font="header-xs-semibold">
            {__('Contact details')}
          </Text>
          {canWrite && canSeeCustomerContactDetails && (
            <Link text={__('Edit')} onAction={() => ContactDetailsModal.navigateTo([id])} />
          )}
        </div>
        {canSeeCustomerContactDetails ? (
          <>
            <ContactRow icon={PhoneIcon}>
              {contactNumber ? <TextPhoneNumber>{contactNumber}</TextPhoneNumber> : __('No mobile number')}
            </ContactRow>
            <ContactRow icon={MailIcon}>{email || __('No email address')}</ContactRow>
          </>
        ) : (
          <Text color="neutralFaded">{__('You don’t have permission to see this')}</Text>
        )}
      </section>
    </div>
  );
}
