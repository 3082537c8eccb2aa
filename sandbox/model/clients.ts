import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import {
  type AddressDetails,
  type Channels,
  type ClientTexts,
  eachClientText,
  type EmergencyContactDetails,
  type Gender,
  type Pronouns,
} from '#src/clients/wire.ts';

/** What clients keep of themselves in their online account. */
export interface OnlineProfile {
  authId: string;
  firstName: string;
  lastName: string;
  email: string | null;
  mobileNumber: string | null;
  languageCode: string | null;
}

export type AddressKind = 'email' | 'mobileNumber';

export interface Client extends ClientTexts {
  id: string;
  businessId: string;
  firstName: string;
  lastName: string;
  email: string | null;
  mobileNumber: string | null;
  /** The number with which they have got into the list online, until somebody answers a link that went there. */
  typedNumber?: string;
  /** The same of their email address, until the team has asked them: see `unprovenEmail.ts`. */
  unprovenEmail?: string;
  /** Somebody has answered there. Beside a number, that doesn’t say whose the number is. */
  answersMail?: true;
  /** What only the team can say whose it is, since another client has one of the two as well: see `doubtSharing.ts`. */
  toAskFor?: readonly AddressKind[];
  additionalNumber: string | null;
  birthday: { day: number; month: number; year: number | null } | null;
  gender: Gender | null;
  pronouns: Pronouns | null;
  /** Null for the language in which the business usually writes. */
  languageCode: string | null;
  photoId: string | null;
  sourceId: string | null;
  /** They came before the business was here, so none of those visits are recorded. */
  wasClientBefore?: boolean;
  referrerId: string | null;
  /** The reward that was chosen for the referred client. */
  refereeTemplateId?: string | null;
  referrerTemplateIds?: readonly string[];
  tagIds: readonly string[];
  addresses: readonly AddressDetails[];
  emergencyContacts: readonly EmergencyContactDetails[];
  notifications: Channels;
  marketingConsent: Channels;
  onlineProfile: OnlineProfile | null;
  /** A warning that staff see beside the name. */
  blocked: boolean;
  blockNote: string;
  blockedAt: string | null;
  blockedById: string | null;
  createdAt: string;
  updatedAt: string;
  /** A deleted client keeps the row, so that past bookings and sales keep their name. */
  deletedAt: string | null;
  deletedById: string | null;
}

/** How clients found the business. */
export interface ClientSource {
  id: string;
  businessId: string;
  name: string;
  /** Every business has it, and the platform sets it. */
  isDefault: boolean;
  isActive: boolean;
  sortingId: number;
}

export interface ClientTag {
  id: string;
  businessId: string;
  name: string;
  updatedAt: string;
}

/** A team member has changed what marketing a client agrees to. */
export interface ConsentChange {
  id: string;
  businessId: string;
  clientId: string;
  /** Who entered it; null if the client did. */
  employeeId: string | null;
  consent: Channels;
  /** What was chosen in it; the rest stood before. Older changes don't say. */
  chosen?: Partial<Channels>;
  at: string;
}

/** The page on which a client can stop the marketing mails. */
export interface UnsubscribeLink {
  /** Also the secret in its address. */
  id: string;
  clientId: string;
  /** The email address or number at which it was sent. Older links don’t say. */
  sentTo?: string;
}

/** A browser in which a client has entered the code that went to this address: see `provenBrowsers.ts`. */
export interface ProvenBrowser {
  id: string;
  clientId: string;
  browser: string;
  address: string;
}

/** What a client passes on to friends who haven't been here. */
export interface FriendLink {
  /** Also the key in its address. */
  id: string;
  clientId: string;
}

const NO_TEXTS = eachClientText(() => '');
const EVERY_WAY: Channels = { email: true, sms: true, whatsapp: true };
const NO_WAY: Channels = { email: false, sms: false, whatsapp: false };

/** A whole record from as little as a first name. */
export const newClient = (
  known: Pick<Client, 'id' | 'businessId' | 'firstName' | 'createdAt'> & Partial<Client>,
): Client => ({
  lastName: '',
  email: null,
  mobileNumber: null,
  additionalNumber: null,
  birthday: null,
  gender: null,
  pronouns: null,
  ...NO_TEXTS,
  languageCode: null,
  photoId: null,
  sourceId: null,
  referrerId: null,
  tagIds: [],
  addresses: [],
  emergencyContacts: [],
  notifications: EVERY_WAY,
  marketingConsent: NO_WAY,
  onlineProfile: null,
  blocked: false,
  blockNote: '',
  blockedAt: null,
  blockedById: null,
  updatedAt: known.createdAt,
  deletedAt: null,
  deletedById: null,
  ...known,
});

/** A caller's name until somebody asks for it. */
export const NAMELESS = { firstName: 'New', lastName: 'caller' };

/** The first name that messages use; empty while nobody knows it. */
export const calledName = ({ firstName, lastName }: Pick<Client, 'firstName' | 'lastName'>) =>
  firstName === NAMELESS.firstName && lastName === NAMELESS.lastName ? '' : firstName;

export const digitsOf = (number: string | null) => number?.replaceAll(/\D/g, '') ?? '';

const whileThere = (client: Client) => (client.deletedAt ? '' : client.businessId);

export function createTables() {
  const clients = new Table<Client>('clients', NO_TEXTS);
  const clientSources = new Table<ClientSource>('clientSources');
  const clientTags = new Table<ClientTag>('clientTags');
  const consentChanges = new Table<ConsentChange>('consentChanges');
  const unsubscribeLinks = new Table<UnsubscribeLink>('unsubscribeLinks');
  const provenBrowsers = new Table<ProvenBrowser>('provenBrowsers');
  const friendLinks = new Table<FriendLink>('friendLinks');
  const byEmail = clients.by((client) => `${whileThere(client)} ${client.email?.toLowerCase() ?? ''}`);
  const byNumber = clients.by((client) => `${whileThere(client)} ${digitsOf(client.mobileNumber)}`);
  return {
    clients,
    /** Without the deleted ones, like the lookups and the list below. */
    clientsOf: clients.by(whileThere),
    clientsWithEmail: (businessId: string, email: string | null) =>
      email ? byEmail(`${businessId} ${email.trim().toLowerCase()}`) : [],
    clientsWithNumber: (businessId: string, number: string | null) =>
      digitsOf(number) ? byNumber(`${businessId} ${digitsOf(number)}`) : [],
    clientsReferredBy: clients.by(({ referrerId, deletedAt }) => (deletedAt ? '' : (referrerId ?? ''))),
    clientList: clients.list({
      group: whileThere,
      words: ({ firstName, lastName, email, mobileNumber, additionalNumber }) =>
        `${firstName} ${lastName} ${email ?? ''} ${digitsOf(mobileNumber)} ${digitsOf(additionalNumber)}`,
      orders: {
        'created-at': ({ createdAt }) => Date.parse(createdAt),
        'first-name': ({ firstName, lastName }) => `${firstName || '~'} ${lastName}`,
        'last-name': ({ firstName, lastName }) => `${lastName || '~'} ${firstName}`,
        gender: ({ gender }) => GENDER_ORDER.indexOf(gender),
      },
    }),
    consentChanges,
    consentChangesOf: consentChanges.by(({ clientId }) => clientId),
    unsubscribeLinks,
    unsubscribeLinksOf: unsubscribeLinks.by(({ clientId }) => clientId),
    provenBrowsers,
    provenBrowsersOf: provenBrowsers.by(({ clientId }) => clientId),
    friendLinks,
    friendLinksOf: friendLinks.by(({ clientId }) => clientId),
    clientSources,
    clientSourcesOf: clientSources.by(ofBusiness),
    clientTags,
    clientTagsOf: clientTags.by(ofBusiness),
  };
}

/** As their English names sort. */
const GENDER_ORDER: readonly Client['gender'][] = ['female', 'male', 'other', 'no_share', null];

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
