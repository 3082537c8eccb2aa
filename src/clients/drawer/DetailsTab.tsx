/*
 * Shows a client's stored details in two sections, the profile and additional information. Most
 * values come from the opened client in context, while source, addresses and emergency contacts
 * are selected from the store by the client's id. The referrer's name needs a request of its own,
 * and the whole tab waits behind a skeleton for the first answer. Both sections are built as lists
 * of label and value pairs for DrawerDetails.
 */
import { nameOfSource } from '#src/clients/shared/nameOfSource.ts';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { EditClientModal } from '#src/clients/form/clientFormModals.tsx';
import { ClientLink } from '#src/clients/shared/ClientLink.tsx';
import { clientTextLabels } from '#src/clients/shared/clientTextLabels.ts';
import {
  birthdayLabel,
  channelNames,
  clientName,
  genderLabel,
  pronounLabel,
  shownContact,
} from '#src/clients/shared/clientWords.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { __ } from '#src/clients/texts.ts';
import { CLIENT_TEXTS } from '#src/clients/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { TextEmail } from '#src/design-system/text/TextEmail.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { cityLine } from '#src/localisation/places/cityLine.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { DrawerDetails } from '#src/shared-ui/drawer/DrawerDetails.tsx';
import { CustomerReferrerForClientDetails } from './clientDrawer.graphql.ts';
import { useOpenedClient } from './ClientDrawerContext.ts';
import { joinDetails, TabSection } from './drawerBlocks.tsx';
import { drawerLinkProps } from './drawerLinks.ts';
import { DrawerDetailsSkeleton } from './drawerSkeletons.tsx';
import { PreferredLanguage } from './PreferredLanguage.tsx';

/**
 * A null or empty number is returned unwrapped, so the list receives an empty value and not an
 * element around nothing.
 */
const phone = (number: string | null) => number && <TextPhoneNumber>{number}</TextPhoneNumber>;

export function DetailsTab() {
  const { client } = useOpenedClient();
  // On this record referredByCustomer is just an id, unlike the field of the same name in the
  // summary query, which holds an object with a fullName.
  const { id, referredByCustomer: referrerId } = client;
  const { customers } = usePermissions();
  const { day } = useBusinessFormats();
  const source = useSelector((state: StoreState) =>
    customerV2Selectors.getCustomerV2ReferralSource(state, id),
  );
  const addresses = useSelector((state: StoreState) => customerV2Selectors.getCustomerAddresses(state, id));
  const contacts = useSelector((state: StoreState) =>
    customerV2Selectors.getCustomerEmergencyContacts(state, id),
  );
  // Paused when the client has no referrer, so the empty string merely fills the required variable
  // and isn't sent. The request policy shows a cached name at once and still asks the network for
  // a newer one.
  const [{ data, fetching }] = useGatewayQuery({
    query: CustomerReferrerForClientDetails,
    variables: { customerId: referrerId ?? '' },
    pause: !referrerId,
    requestPolicy: 'cache-and-network',
  });
  // Checking data as well keeps the details on screen while a cached answer is being refreshed. If
  // the request fails, fetching ends without data and the tab appears with the referrer left
  // empty. The return has to stay below the hooks, which must run in the same order on each
  // render.
  if (fetching && !data) return <DrawerDetailsSkeleton />;

  const { email, contactNumber } = shownContact(client);
  // Needs both the id, for the link, and the loaded customer, for the name; if either is missing
  // the value is falsy and no link is made.
  const referrer = referrerId && data?.customer && (
    <ClientLink customerId={referrerId}>{clientName({ name: data.customer.fullName })}</ClientLink>
  );
  // False for a deleted client, so the profile section gets no edit link.
  const edit = !client.deletedAt && (
    <Link
      text={__('Edit')}
      font="body-s-medium"
      {...drawerLinkProps(customers, EditClientModal.getUrl([id]))}
    />
  );
  // Each name in CLIENT_TEXTS is used twice, as the key of a label and as a field of the client,
  // so a new one needs both. Addresses and emergency contacts add one row per entry under a
  // repeated label, and an empty list adds none. For an address, region and postcode are renamed
  // to the state and postalCode that cityLine takes, and empty parts are dropped before joining:
  // without an apartment, the street is followed directly by the city line. As const makes each
  // pair a tuple, not an array of mixed values.
  return (
    <>
      <TabSection title={__('Profile')} action={edit}>
        <DrawerDetails
          items={[
            [__('Full name'), client.name],
            [__('Email'), email && <TextEmail key="email">{email}</TextEmail>],
            [__('Phone'), phone(contactNumber)],
            [__('Additional phone'), phone(client.additionalContactNumber)],
            [__('Birthday'), birthdayLabel(client)],
            [__('Gender'), genderLabel(client.gender)],
            [__('Pronouns'), pronounLabel(client.pronouns)],
            ...CLIENT_TEXTS.map((name) => [clientTextLabels()[name], client[name]] as const),
          ]}
        />
      </TabSection>
      <TabSection title={__('Additional info')}>
        <DrawerDetails
          items={[
            [__('Client source'), source && nameOfSource(source)],
            [__('Referred by'), referrer],
            [__('Added on'), day(client.createdAt)],
            [__('Preferred language'), <PreferredLanguage key="language" client={client} />],
            [__('Appointment notifications'), channelNames(client.notifications)],
            [__('Marketing messages'), channelNames(client.marketingConsent)],
            ...addresses.map(
              ({ street, apartment, city, region: state, postcode: postalCode, countryCode }) =>
                [
                  __('Address'),
                  [street, apartment, cityLine({ city, postalCode, state }, countryCode)]
                    .filter(Boolean)
                    .join(comma()),
                ] as const,
            ),
            ...contacts.map(
              (contact) =>
                [
                  __('Emergency contact'),
                  joinDetails(contact.fullName, contact.relationship, contact.contactNumber, contact.email),
                ] as const,
            ),
          ]}
        />
      </TabSection>
    </>
  );
}
