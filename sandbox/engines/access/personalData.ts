import { clientNames } from './sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { digitsOf, type Client } from '#sandbox/model/clients.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import type { CustomerPersonalData } from '#src/clients/wire.ts';

export type Person = Pick<Client, 'firstName' | 'lastName' | 'email' | 'mobileNumber'>;

/** What is hidden is left empty, so that it can't be taken for the real thing. */
export function visibleDetails(
  { may }: Pick<Visit, 'may'>,
  { firstName, lastName, email, mobileNumber }: Person,
) {
  const seesContact = may('CAN_SEE_CUSTOMER_CONTACT_DETAILS');
  return {
    firstName,
    lastName: may('CAN_SEE_CUSTOMER_FULL_NAME') ? lastName : '',
    email: seesContact ? email : null,
    contactNumber: seesContact ? mobileNumber : null,
  };
}

const obfuscated = (email: string) => `${email[0]}•••@•••`;

/** An address as the visitor may see it. */
export const shownEmail = ({ may }: Pick<Visit, 'may'>, email: string) =>
  may('CAN_SEE_CUSTOMER_CONTACT_DETAILS') ? email : obfuscated(email);

/** Name and contact as the visitor may see them; of hidden ones just enough to tell two Hannahs apart. */
export function personalData(
  visit: Pick<Visit, 'may' | 'addressOf'>,
  client: Client,
): CustomerPersonalData & { id: string } {
  const { id, email, mobileNumber, photoId, blocked, createdAt, deletedAt } = client;
  const seesContact = visit.may('CAN_SEE_CUSTOMER_CONTACT_DETAILS');
  return {
    id,
    name: clientNames(visit)(client),
    ...visibleDetails(visit, client),
    obfuscatedEmail: !seesContact && email ? obfuscated(email) : null,
    obfuscatedContactNumber: !seesContact && mobileNumber ? `••• ${digitsOf(mobileNumber).slice(-3)}` : null,
    isObfuscated: !seesContact || !visit.may('CAN_SEE_CUSTOMER_FULL_NAME'),
    avatarUrl: photoId && fileAddress(visit, photoId),
    blocked,
    isMarketplaceConnected: client.onlineProfile !== null,
    createdAt,
    deletedAt,
  };
}
