/*
 * Renders the summary column of an opened client: a centred head, then either the action buttons
 * or a deletion notice, then contact facts, care details and whatever the parent passes as
 * children. The client record and the summary query come from the opened-client context rather
 * than props, so the nested pieces read the same record without having it handed down. Facts turns
 * that record into rows through a small table, where a row shows a value, an invitation to add
 * one, or nothing. A set deletedAt runs through the whole column: it swaps the actions for the
 * notice, hides tags, allergies and patch tests, and withdraws the invitations.
 */
import { type ReactNode, use } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { ClientAllergies } from '#src/clients/care/ClientAllergies.tsx';
import { ClientPatchTests } from '#src/clients/care/ClientPatchTests.tsx';
import { EditClientModal } from '#src/clients/form/clientFormModals.tsx';
import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { ClientSegmentBadges } from '#src/clients/segments/ClientSegmentBadges.tsx';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { useOpenClient } from '#src/clients/shared/ClientLink.tsx';
import { birthdayLabel, clientName, shownContact } from '#src/clients/shared/clientWords.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { ClientTags } from '#src/clients/tags/ClientTags.tsx';
import { __ } from '#src/clients/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { buildMailtoLink, buildPhoneLink } from '#src/core/paths/contactLinks.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { CakeBirthdayIcon } from '#src/design-icons/CakeBirthdayIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { PhoneIcon } from '#src/design-icons/PhoneIcon.tsx';
import { UserPlusIcon } from '#src/design-icons/UserPlusIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextEmail } from '#src/design-system/text/TextEmail.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { DrawerBackButton, DrawerCloseButton } from '#src/shared-ui/drawer/drawerActions.tsx';
import { DrawerRecordName } from '#src/shared-ui/drawer/DrawerRecordName.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { ClientActions } from './ClientActions.tsx';
import { ClientBadges } from './ClientBadges.tsx';
import { CustomerDeletedBy } from './clientDrawer.graphql.ts';
import { useOpenedClient } from './ClientDrawerContext.ts';
import { DrawerBodyLink, DrawerBodyLinkItem } from './DrawerBodyLink.tsx';
import { drawerLinkProps } from './drawerLinks.ts';

/**
 * The relative position makes this box the reference for the absolutely placed corner buttons.
 * minmax(0, 1fr) lets the column shrink below the natural width of its content, so a long email
 * can't widen the panel. The 20px side padding has a counterpart in ClientTabs.tsx, where the
 * phone menu uses a -20px margin to reach the panel's edges; change the two together.
 */
const panel = css({
  position: 'relative',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  padding: '[32px 20px]',
  tablet: { paddingInline: '300' },
});
const head = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '25',
  textAlign: 'center',
});
// Both kinds of badges wrap together.
const badges = css({
  display: 'flex',
  flexWrap: 'wrap',
  justifyContent: 'center',
  gap: '100',
  marginBlockStart: '100',
  '& > div': { display: 'contents' },
  '&:empty': { display: 'none' },
});
/**
 * Shared by the back and close buttons, which add their own inline inset. Inline start and end
 * rather than left and right make them swap sides in right-to-left languages. As const keeps
 * 'absolute' a literal type instead of widening it to string.
 */
const CORNER = { position: 'absolute', insetBlockStart: '100' } as const;

/** The client's name, contact details and anything the team has to know. `children` follow the contact details. */
export function ClientPanel({ openedFrom, children }: { openedFrom?: string; children?: ReactNode }) {
  const { client } = useOpenedClient();
  const { id: customerId, avatarUrl, firstName, lastName, blocked, createdAt, deletedAt } = client;
  const { closeDrawer, navigateBackToPreviousDrawer: goBack } = use(DrawerContext);
  // The selector returns a function, which is then called with createdAt, so the "Client since"
  // month is worked out from the provider's moment and not directly from the raw timestamp.
  const since = useSelector(providerSelectors.providerMoment)(createdAt);
  const isMobile = useIsMobile();
  // The back button depends on there being a previous drawer to return to, the close button on the
  // phone layout; on wider screens TabsBar carries the close button instead. Children come last,
  // which on a phone puts the tab menu below the facts and care details.
  return (
    <div className={panel}>
      {goBack && <DrawerBackButton css={{ ...CORNER, insetInlineStart: '100' }} onAction={goBack} />}
      {isMobile && <DrawerCloseButton css={{ ...CORNER, insetInlineEnd: '100' }} onAction={closeDrawer} />}
      <div className={head}>
        <ClientAvatar
          size="3xl"
          isBlocked={blocked}
          customerId={customerId}
          avatarUrl={avatarUrl}
          firstName={firstName}
          lastName={lastName}
        />
        <div className={css({ marginBlockStart: '150' })}>
          <DrawerRecordName>{clientName(client)}</DrawerRecordName>
        </div>
        <Text color="neutralFaded">
          {__('Client since %{date}', { date: formatDate(since, { format: 'monthYearDate' }) })}
        </Text>
        <div className={badges}>
          <ClientBadges customerId={customerId} />
          <ClientSegmentBadges customerId={customerId} />
        </div>
      </div>
      {deletedAt ? <DeletedNotice deletedAt={deletedAt} /> : <ClientActions openedFrom={openedFrom} />}
      <Facts />
      {!deletedAt && (
        <>
          <ClientTags customerId={customerId} />
          <ClientAllergies customerId={customerId} />
          <ClientPatchTests customerId={customerId} />
        </>
      )}
      {children}
    </div>
  );
}

/**
 * Being a component of its own, it mounts for deleted clients alone, so the query for who deleted
 * the client isn't sent for the others.
 */
function DeletedNotice({ deletedAt }: { deletedAt: string }) {
  const { client } = useOpenedClient();
  const date = useBusinessFormats().day(deletedAt);
  // Undefined while the query runs, when it fails, or when no employee is recorded. The notice
  // then falls back to the wording with just the date, so it can appear at once and gain the name
  // later.
  const name = useClientQuery(CustomerDeletedBy, { customerId: client.id }).data?.customer?.deletedByEmployee
    ?.fullName;
  return (
    <Callout
      variant="error"
      title={__('This client no longer exists')}
      description={
        name ? __('Deleted by %{name} on %{date}', { name, date }) : __('Deleted on %{date}', { date })
      }
    />
  );
}

/**
 * Builds the rows as data first and renders them in one pass, so that the choice between value,
 * invitation and nothing is made in a single place. To add a fact, add an entry with a unique id,
 * which also serves as the React key.
 */
function Facts() {
  const { client, summary } = useOpenedClient();
  const { customers, canSeeCustomerContactDetails: seesContact } = usePermissions();
  const address = useSelector((state: StoreState) =>
    customerV2Selectors.getCustomerAddress(state, client.id),
  );
  const openClient = useOpenClient();
  const { email, contactNumber } = shownContact(client);
  const { additionalContactNumber: otherNumber } = client;
  // Comes from the summary query, not from the client record, so the referrer row is absent until
  // that query has delivered and appears afterwards.
  const referrer = summary.data?.customer?.referredByCustomer;
  // Gives false for a deleted client, which makes the row disappear instead of offering an edit.
  // Otherwise the result has the same shape as a shown value, a title plus link props, but without
  // hasValue.
  const invitation = (title: string) =>
    !client.deletedAt && { title, ...drawerLinkProps(customers, EditClientModal.getUrl([client.id])) };
  const birthday = birthdayLabel(client);

  // In each entry, value is what to show, link what a press on it does, and orElse what stands in
  // when the value is empty. The phone invitation also requires that there is no additional
  // number: a client with just an additional number gets that one row and no "Add phone number".
  // Inviting a phone number or email needs the contact details permission, inviting a birthday
  // doesn't. An address with a city but no street is the city alone, without a separator; with
  // neither it is an empty string, and its row is left out.
  const facts = [
    {
      id: 'phone',
      icon: PhoneIcon,
      value: contactNumber && <TextPhoneNumber>{contactNumber}</TextPhoneNumber>,
      link: client.contactNumber && { linkTo: buildPhoneLink(client.contactNumber) },
      orElse: seesContact && !otherNumber && invitation(__('Add phone number')),
    },
    {
      id: 'additional-phone',
      icon: PhoneIcon,
      value: otherNumber && <TextPhoneNumber>{otherNumber}</TextPhoneNumber>,
      link: otherNumber && { linkTo: buildPhoneLink(otherNumber) },
    },
    {
      id: 'email',
      icon: MailIcon,
      value: email && <TextEmail>{email}</TextEmail>,
      link: client.email && { linkTo: buildMailtoLink({ to: client.email }) },
      orElse: seesContact && invitation(__('Add email')),
    },
    { id: 'birthday', icon: CakeBirthdayIcon, value: birthday, orElse: invitation(__('Add birthday')) },
    {
      id: 'address',
      icon: MapPinIcon,
      value: [address?.street, address?.city].filter(Boolean).join(comma()),
    },
    {
      id: 'referrer',
      icon: UserPlusIcon,
      value: referrer && __('Referred by %{name}', { name: clientName({ name: referrer.fullName }) }),
      link: referrer && { onAction: () => openClient?.(referrer.id) },
    },
  ];
  return (
    <ul>
      {facts.map(({ id, icon, value, link, orElse }) => {
        // The link is applied only together with a value, so an invitation keeps its own link
        // props. With no value and an orElse that is false or undefined, shown is falsy and no
        // list entry is rendered, not even an empty one.
        const shown = value ? { title: value, hasValue: true, ...(link || {}) } : orElse;
        return (
          shown && (
            <DrawerBodyLink key={id}>
              <DrawerBodyLinkItem id={id} icon={icon} {...shown} />
            </DrawerBodyLink>
          )
        );
      })}
    </ul>
  );
}
