/*
 * Turns the body of a request to add or edit a client into a partial client record, for the caller
 * to store. The form's mistakes are checked first, then the referrer and the photo, and only after
 * that are the sent names mapped to the record's own. `readClient` doesn't ask whether the visitor
 * may see what is being overwritten, so a caller that edits has to run `demandSightOfChanges`
 * beforehand.
 */
import { withoutNumber } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, changedColumns, refusedForm } from '#sandbox/http/jsonApi.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { uploadedFile } from '#sandbox/storage/storage.ts';
import { eachClientText } from '#src/clients/wire.ts';
import { writePostcode } from '#src/localisation/places/writePostcode.ts';
import { type Sent, mistakesIn, spaced } from '#sandbox/engines/clients/clientDetails.ts';

const CONTACT = [
  'email',
  'contactNumber',
  'additionalContactNumber',
  'addresses',
  'emergencyContacts',
] as const;

/** Somebody who can't see a detail may not overwrite it. */
export function demandSightOfChanges({ body, demand }: RestRequest) {
  const sent = attributesOf<Sent>(body);
  if ('lastName' in sent) demand('CAN_SEE_CUSTOMER_FULL_NAME');
  // What counts is that the key is present, not its value: clearing the email with null needs the
  // permission just as a new address does.
  if (CONTACT.some((name) => name in sent)) demand('CAN_SEE_CUSTOMER_CONTACT_DETAILS');
}

/** What other requests change, and the service itself. */
type SetOtherwise =
  | (
      | 'id'
      | 'businessId'
      | 'onlineProfile'
      | 'wasClientBefore'
      | 'typedNumber'
      | 'unprovenEmail'
      | 'answersMail'
      | 'toAskFor'
    )
  | ('createdAt' | 'updatedAt' | 'deletedAt' | 'deletedById')
  | ('blocked' | 'blockNote' | 'blockedAt' | 'blockedById');

/** The changes that a request asks for; what it leaves out stays as it is. */
export function readClient(request: RestRequest, id?: string): Partial<Client> {
  const { tables, own, body } = request;
  const sent = attributesOf<Sent>(body);
  const mistakes = mistakesIn(sent, !id);
  if (mistakes.length) throw refusedForm(mistakes);
  // Without `id &&`, a new client with no referrer would be refused, because both sides would be
  // undefined.
  if (id && sent.referredByCustomerId === id) throw new Refusal(422, 'Clients can’t refer themselves.');
  if (sent.photoId && !uploadedFile(request, sent.photoId).type.startsWith('image/'))
    throw refusedForm([{ field: 'photoId', code: 'invalid' }]);

  // A source or referrer that is missing or null skips the lookup with `own`. Tags are picked from
  // the workspace's list, so unknown ids drop out and the list's order wins: with tags A, B and C,
  // a request for [C, X, A] gives [A, C].
  const changes = changedColumns<Client, SetOtherwise>({
    firstName: sent.firstName?.trim(),
    lastName: sent.lastName?.trim(),
    email: sent.email,
    mobileNumber: spaced(sent.contactNumber),
    additionalNumber: spaced(sent.additionalContactNumber),
    birthday: sent.birthday,
    gender: sent.gender,
    pronouns: sent.pronouns,
    ...eachClientText((name) => sent[name]),
    languageCode: sent.languageCode,
    photoId: sent.photoId,
    sourceId: sent.referralSourceId && own(tables.clientSources, sent.referralSourceId).id,
    referrerId: sent.referredByCustomerId && own(tables.clients, sent.referredByCustomerId).id,
    refereeTemplateId: sent.refereeRewardTemplateId,
    referrerTemplateIds: sent.referrerRewardTemplateIds,
    // If a colleague has deleted a tag in the meantime, that is no reason to lose the rest.
    tagIds:
      sent.tagIds &&
      tables
        .clientTagsOf(request.workspace.id)
        .flatMap((tag) => (sent.tagIds!.includes(tag.id) ? tag.id : [])),
    addresses: sent.addresses?.map((address) => ({
      ...address,
      postcode: writePostcode(address.postcode, address.countryCode),
    })),
    emergencyContacts: sent.emergencyContacts,
    notifications: sent.notifications,
    marketingConsent: sent.marketingConsent,
  });
  const client = tables.clients.get(id);
  // These two keys exist only if a value and its confirmation were both sent, as spreading a falsy
  // value adds nothing. They come after `changes` so that they win. `toAskFor` also needs the
  // stored client, so adding one never sets it here.
  return {
    ...changes,
    ...(sent.email && sent.isEmailConfirmed && { unprovenEmail: undefined }),
    ...(client && sent.contactNumber && sent.isNumberConfirmed && { toAskFor: withoutNumber(client) }),
  };
}
