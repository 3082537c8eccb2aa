import { distinct } from '#sandbox/world/distinct.ts';
import { digitsOf, type Client } from '#sandbox/model/clients.ts';
import { type Channels, eachClientText } from '#src/clients/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

const lower = (text: string | null) => text?.toLowerCase() ?? '';
const filled = <Value>(values: readonly Value[]) => values.filter(Boolean) as NonNullable<Value>[];

/** What isn't combined. */
type OfTheFirst =
  | ('id' | 'businessId' | 'updatedAt' | 'deletedAt' | 'deletedById')
  | ('refereeTemplateId' | 'referrerTemplateIds');

interface Known {
  hasRefused?: (clientId: string, way: keyof Channels) => boolean;
  /** Whether the email address of this record may be a stranger’s. */
  isMailOpen?: (client: Client) => boolean;
}

/** Combines several records. The first one's values win; empty ones are filled in from the others, in their order. */
export function combined(
  group: readonly Client[],
  { hasRefused = () => false, isMailOpen = () => false }: Known = {},
): { client: Client; dropped: string[] } {
  const kept = group[0]!;
  const first = <Key extends keyof Client>(key: Key) => (group.find((one) => one[key]) ?? kept)[key];
  const emails = distinct(filled(group.map(({ email }) => email)), lower);
  const numbers = distinct(
    filled(group.flatMap((one) => [one.mobileNumber, one.additionalNumber])),
    digitsOf,
  );
  // Among people whom the salon knows, what a stranger may have typed is nobody's.
  const known = group.filter((one) => !isMailOpen(one));
  const own = known.length ? known : group;
  const email = own.find((one) => one.email)?.email ?? null;
  const mobileNumber = own.find((one) => one.mobileNumber)?.mobileNumber ?? null;
  const [additionalNumber = null, ...spareNumbers] = numbers.filter(
    (one) => digitsOf(one) !== digitsOf(mobileNumber),
  );
  const { blocked, blockNote, blockedAt, blockedById } = group.find((one) => one.blocked) ?? kept;

  // Consent belongs to an address. A single "no" for the address that is kept counts, if somebody has chosen it:
  // marketing is off until then, and notifications are on.
  const mailed = group.filter((one) => lower(one.email) === lower(email));
  const texted = group.filter((one) => digitsOf(one.mobileNumber) === digitsOf(mobileNumber));
  const channels = (agree: (sharing: readonly Client[], way: keyof Channels) => boolean): Channels => ({
    email: agree(mailed, 'email'),
    sms: agree(texted, 'sms'),
    whatsapp: agree(texted, 'whatsapp'),
  });

  const isOutsider = (id: string) => !group.some((one) => one.id === id);
  const merged: { [Column in Exclude<keyof Client, OfTheFirst>]-?: Client[Column] } = {
    firstName: first('firstName'),
    lastName: first('lastName'),
    email,
    mobileNumber,
    unprovenEmail: mailed.every((one) => one.unprovenEmail) ? (email ?? undefined) : undefined,
    answersMail: mailed.some((one) => one.answersMail) || undefined,
    // Its visits were somebody's, but nobody knows whose.
    toAskFor: mailed.every(isMailOpen) ? (texted[0]?.toAskFor ?? ['email']) : undefined,
    typedNumber: texted.every((one) => one.typedNumber) ? first('typedNumber') : undefined,
    additionalNumber,
    birthday: first('birthday'),
    gender: first('gender'),
    pronouns: first('pronouns'),
    ...eachClientText(first),
    languageCode: first('languageCode'),
    photoId: first('photoId'),
    sourceId: first('sourceId'),
    wasClientBefore: first('wasClientBefore'),
    onlineProfile: first('onlineProfile'),
    referrerId: filled(group.map(({ referrerId }) => referrerId)).find(isOutsider) ?? null,
    tagIds: distinct(group.flatMap(({ tagIds }) => tagIds)),
    addresses: distinct(group.flatMap(({ addresses }) => addresses)),
    emergencyContacts: distinct(group.flatMap(({ emergencyContacts }) => emergencyContacts)),
    notifications: channels((sharing, way) => sharing.every((one) => one.notifications[way])),
    marketingConsent: channels((sharing, way) => {
      // A stranger may have typed the address, and ticked the box for news.
      const own = sharing.filter((one) => (way === 'email' ? !isMailOpen(one) : !one.typedNumber));
      return (
        (own.length ? own : sharing).some((one) => one.marketingConsent[way]) &&
        !sharing.some(({ id }) => hasRefused(id, way))
      );
    }),
    blocked,
    blockNote,
    blockedAt,
    blockedById,
    createdAt: group.map(({ createdAt }) => createdAt).toSorted()[0]!,
  };
  const client: Client = { ...kept, ...merged };
  const names = distinct(group.map(fullNameOf), lower).filter(
    (name) => !lower(fullNameOf(client)).includes(lower(name)),
  );
  return {
    client,
    dropped: [...names, ...emails.filter((one) => lower(one) !== lower(email)), ...spareNumbers],
  };
}
