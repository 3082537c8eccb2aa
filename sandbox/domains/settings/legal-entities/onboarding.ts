// A business says who runs it and where its money goes. Its answers are kept until it sends them in.
import { merchantAimedAt, ownEntitiesOf, ownEntity } from '#sandbox/engines/wallets/merchants.ts';
import { tellFollowers } from '#sandbox/engines/locations/fiscal.ts';
import { issueInvoices } from '#sandbox/engines/platform/platformBilling.ts';
import { demandSecondFactor } from '#sandbox/engines/access/twoFactor.ts';
import { verify } from '#sandbox/engines/wallets/verification.ts';
import { demandDocument } from '#sandbox/engines/wallets/verificationDocuments.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { BankAccount, ChildEntity, Document, LegalEntity } from '#sandbox/model/legalEntities.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import { isIban } from '#src/localisation/money/ibans.ts';
import { writePostcode } from '#src/localisation/places/writePostcode.ts';
import { isNumberRight } from '#src/settings/shared/isNumberRight.ts';
import { QUORVEL_PAY_MANUALLY_DISABLED } from '#src/payment-processing/wire.ts';
import {
  BANK_ACCOUNT_FIELD_KEYS,
  CHILD_BUSINESSES,
  IDENTITY_DOCUMENTS,
  type LegalEntitySection,
  type LegalEntityType,
} from '#src/settings/wire.ts';
import { type FieldConfiguration, fieldConfigurationsFor, isOrganization } from './fieldConfigurations.ts';
import { isOpen, openEntity, isDraftAccount } from '#sandbox/engines/wallets/openEntity.ts';

type Field = LegalEntity['fields'][number];

/**
 * A childEntityId says whose answer is wrong; without one the fault lies with the entity itself.
 */
export interface FieldError {
  key: string;
  message: string;
  childEntityId?: string | null;
}

/**
 * One step of the form. The childEntityId decides whose answers these are, while stepChildEntityId
 * is only stored with step, so that the session can reopen at the same place.
 */
export interface Answers {
  legalEntityId: string;
  businessType: LegalEntityType;
  step: string;
  stepChildEntityId?: string | null;
  fields: Field[];
  isDraft?: boolean | null;
  childEntityId?: string | null;
  roles?: string[] | null;
  documents?: { type: string; fileIds: string[] }[] | null;
}

/**
 * An entity that is changing its bank account comes before other open ones, whatever their order.
 * Gives undefined if nothing is open or the named entity isn't.
 */
export function openEntityOf(visit: Visit, id?: string | null) {
  const open = ownEntitiesOf(visit).filter((one) => isOpen(one) && (!id || one.id === id));
  return open.find(({ isChangingAccount }) => isChangingAccount) ?? open[0];
}

/**
 * A session has no record of its own: it is a view of the entity and shares its id, so it changes
 * with every saved step.
 */
export const sessionOf = (entity: LegalEntity) => ({
  id: entity.id,
  legalEntityId: entity.id,
  businessType: entity.businessType,
  step: entity.step,
  childEntityId: entity.stepChildEntityId,
});

/** Returns the existing entity, even if it has been submitted, instead of starting a second one. */
export function beginOnboarding(visit: Visit): LegalEntity {
  const { tables, workspace } = visit;
  // The order matters: an open entity first, then any entity the visitor has, and a new one only
  // when there is none. The new one starts as NOT_STARTED, which the first successful saveAnswers
  // turns into IN_PROGRESS.
  return (
    openEntityOf(visit) ??
    ownEntitiesOf(visit)[0] ??
    tables.legalEntities.add({
      id: tables.legalEntities.newId(workspace.id),
      businessId: workspace.id,
      merchantId: merchantAimedAt(visit),
      type: 'ORGANIZATION',
      businessType: null,
      step: '',
      stepChildEntityId: null,
      fields: [],
      documents: [],
      childEntities: [],
      childLegalEntities: [],
      bankAccounts: [],
      verificationStatus: { status: 'NOT_STARTED' },
      verificationProblems: [],
    })
  );
}

/** Opens a verified entity once more, the first unless one is named, for another bank account. */
export function beginAccountChange(visit: Visit, legalEntityId: string | null | undefined) {
  const { tables } = visit;
  const verified = ownEntitiesOf(visit).filter(
    ({ verificationStatus }) => verificationStatus.status === 'VALID',
  );
  // A named entity that isn't verified is refused with a 409; it doesn't fall back to the first.
  const chosen = legalEntityId ? verified.find(({ id }) => id === legalEntityId) : verified[0];
  if (!chosen) throw new Refusal(409, 'Your business hasn’t been verified yet.');
  // Clears the mark on every verified entity before setting it on the chosen one. Two marked
  // entities would leave openEntityOf returning whichever came first.
  for (const { id, isChangingAccount } of verified)
    if (isChangingAccount) tables.legalEntities.change(id, { isChangingAccount: false });
  return tables.legalEntities.change(chosen.id, {
    isChangingAccount: true,
    step: '',
    stepChildEntityId: null,
  });
}

/** Not the 31st of February, either. */
const isDate = (text: string) => /^\d{4}-\d\d-\d\d$/.test(text) && new Date(text).toJSON()?.startsWith(text);

/** What is wrong with an answer, in English. */
function faultOf(
  visit: Visit,
  { key, fieldType, isRequired, pattern, maxLength }: FieldConfiguration,
  value: string,
) {
  // A blank optional answer gives a falsy result and skips all later checks, so the format rules
  // below only ever see text.
  if (!value.trim()) return isRequired && 'This field is required.';
  // The pattern is used as it stands and may match anywhere in the value, so it needs its own ^
  // and $ to cover the whole. Without a maxLength, 500 characters is the limit.
  if (value.length > (maxLength ?? 500) || (pattern && !new RegExp(pattern, 'u').test(value)))
    return 'This is incomplete or contains a mistake.';
  const { countryCode } = visit.workspace;
  if ((key === BANK_ACCOUNT_FIELD_KEYS.IBAN && !isIban(value)) || !isNumberRight(key, value, countryCode))
    return 'This is incomplete or contains a mistake.';
  if (fieldType === 'EMAIL' && !/^\S+@\S+\.\S+$/.test(value)) return 'Enter a valid email address.';
  if (fieldType === 'PHONE' && !/^\+\d[\d ]{6,}$/.test(value)) return 'Enter a valid phone number.';
  // Covers both DATE and DATE_OF_BIRTH. The comparisons below rely on this check: only well-formed
  // year-month-day texts sort in the order of their dates.
  if (fieldType.startsWith('DATE') && !isDate(value)) return 'Enter a valid date.';
  // Today is taken in the workspace's time zone, so around midnight the limit can differ from the
  // date in UTC.
  const today = todayIn(visit.world, visit.workspace.timeZone).toString();
  // All of them ask what was.
  if (fieldType === 'DATE' && value > today) return 'Enter a valid date.';
  // Only the year is lowered: on 2026-03-19 the limit is 2008-03-19, so someone born that day
  // passes and someone born on 2008-03-20 doesn't. On 2028-02-29 it becomes 2010-02-29, which is
  // no real date but still sorts between 28 February and 1 March. Birth dates in the future fail
  // here too.
  const eighteenYearsAgo = `${Number(today.slice(0, 4)) - 18}${today.slice(4)}`;
  return (
    fieldType === 'DATE_OF_BIRTH' && value > eighteenYearsAgo && 'This person must be at least 18 years old.'
  );
}

export const configurationsOf = ({ workspace }: Visit, type: LegalEntityType) =>
  fieldConfigurationsFor(workspace.countryCode, type);

export function findFaults(
  visit: Visit,
  configurations: FieldConfiguration[],
  fields: Field[],
  childEntityId?: string | null,
) {
  // Looks only at the answers it is given, so a required field that was left out goes unnoticed
  // here; findGaps passes a blank for each of those. A key without a configuration is a fault in
  // itself.
  return fields.flatMap(({ key, value }): FieldError[] => {
    const configuration = configurations.find((one) => one.key === key);
    const fault = configuration ? faultOf(visit, configuration, value) : 'This field isn’t needed here.';
    return fault ? [{ key, message: visit.words.say(fault), childEntityId }] : [];
  });
}

/**
 * New answers replace earlier ones with the same key and move to the end; a blank one therefore
 * clears what was there. The country that shapes a postcode is looked up among the new answers
 * under the same prefix, not among the earlier ones.
 */
export function merged(earlier: Field[], fields: Field[]): Field[] {
  const countryOf = (key: string) =>
    fields.find((field) => field.key === key.replace('.postalCode', '.country'))?.value ?? '';
  return [
    ...earlier.filter(({ key }) => !fields.some((field) => field.key === key)),
    ...fields.map(({ key, value }) => ({
      key,
      value: key.endsWith('.postalCode') ? writePostcode(value, countryOf(key)) : value,
    })),
  ];
}

/** Everything that was uploaded for an entity. */
export const fileIdsOf = ({ documents, childEntities, bankAccounts }: LegalEntity) => [
  ...[documents, ...childEntities.map((child) => child.documents)]
    .flat()
    .flatMap(({ fileIds = [] }) => fileIds),
  ...bankAccounts.flatMap(({ fields }) =>
    fields.flatMap(({ key, value }) => (key === BANK_ACCOUNT_FIELD_KEYS.PROOF ? value : [])),
  ),
];

const isIdentity = (type: string) => (IDENTITY_DOCUMENTS as readonly string[]).includes(type);

/** One document of each type, and one that says who a person is. */
function withDocuments(visit: Visit, earlier: Document[], sent: Answers['documents']): Document[] {
  // Every file has to get past demandDocument before the new list is built. A type sent without
  // files gets a blank id, which marks it for removal below.
  const added = (sent ?? []).map(({ type, fileIds }) => {
    for (const id of fileIds) demandDocument(visit, id);
    return { id: fileIds[0] ?? '', type, fileIds };
  });
  // Identity documents replace each other even when their types differ, so a person who sends
  // another kind keeps just the latest.
  const isReplaced = ({ type }: Document) =>
    added.some((one) => one.type === type || (isIdentity(one.type) && isIdentity(type)));
  // An entry without files still pushes out the earlier document of its type and is then dropped
  // itself, which is how a document is removed.
  return [...earlier.filter((one) => !isReplaced(one)), ...added.filter(({ id }) => id)];
}

/**
 * Replaces the part with the same id in its place, or adds it at the end. The given list is left
 * alone, and the order of the others holds.
 */
const withPart = <Part extends { id: string }>(parts: Part[], part: Part) =>
  parts.some(({ id }) => id === part.id)
    ? parts.map((one) => (one.id === part.id ? part : one))
    : [...parts, part];

export const noOne = (id: string, type: string): ChildEntity => ({
  id,
  type,
  roles: [],
  fields: [],
  documents: [],
  childLegalEntities: [],
});

/** The business behind a person, such as a sole trader's shop. */
export const childBusinessOf = (type: LegalEntityType | null) =>
  (CHILD_BUSINESSES as Partial<Record<string, { kind: string; prefix: string }>>)[type ?? ''];

/** The present account stays as it is until a new one has been sent in. */
function withAccountFields(visit: Visit, { id, bankAccounts }: LegalEntity, fields: Field[]): BankAccount[] {
  // Steps that don't touch the account must not start a draft, or findGaps would go on to check an
  // account nobody entered.
  if (!fields.length) return bankAccounts;
  const proof = fields.find(({ key }) => key === BANK_ACCOUNT_FIELD_KEYS.PROOF)?.value;
  if (proof) demandDocument(visit, proof);
  const draft = bankAccounts.find(isDraftAccount);
  // A draft keeps its id and grows with each save. A first draft is numbered after the accounts
  // already there: an entity "e" with one account gets "e-bank-2".
  return withPart(bankAccounts, {
    id: draft?.id ?? `${id}-bank-${bankAccounts.length + 1}`,
    // Typed details aren't confirmed by the bank, so this mark is removed.
    fields: merged(draft?.fields ?? [], fields).filter(
      ({ key }) => key !== BANK_ACCOUNT_FIELD_KEYS.TRUSTED_SOURCE,
    ),
    verificationStatus: { status: 'IN_PROGRESS' },
    verificationProblems: [],
  });
}

/** Puts every answer where it belongs: to a person, the business behind one, the bank account or the entity itself. */
function withAnswers(visit: Visit, entity: LegalEntity, answers: Answers): Partial<LegalEntity> {
  // Returns only the parts that change, for saveAnswers to lay over the stored entity. Answers for
  // a person touch nothing but childEntities.
  const { childEntityId, roles, documents, fields } = answers;
  if (childEntityId) {
    // An id that isn't known yet adds a person, so the caller chooses the ids of new people.
    const person =
      entity.childEntities.find(({ id }) => id === childEntityId) ?? noOne(childEntityId, 'INDIVIDUAL');
    // Roles that are left out or null stay as they were, while an empty list takes them all away.
    const changed = {
      ...person,
      roles: roles ?? person.roles,
      fields: merged(person.fields, fields),
      documents: withDocuments(visit, person.documents, documents),
    };
    return { childEntities: withPart(entity.childEntities, changed) };
  }

  const child = childBusinessOf(answers.businessType);
  // The dot keeps a prefix from matching a longer word that begins the same way.
  const isOf = (prefix: string | undefined) => (field: Field) => field.key.startsWith(`${prefix}.`);
  const isOfChild = isOf(child?.prefix);
  const isOfAccount = isOf('bankAccount');
  // Reuses the child business of this kind if there is one, so that answers from earlier steps
  // survive. Otherwise it starts a blank one, whose id is built from the entity's id and the
  // prefix.
  const business =
    child &&
    (entity.childEntities.find(({ type }) => type === child.kind) ??
      noOne(`${entity.id}-${child.prefix}`, child.kind));
  // Removes the child business of an earlier type, whose name would otherwise appear on the invoices.
  const earlierKinds = Object.values(CHILD_BUSINESSES).map(({ kind }) => kind as string);
  // Children of no child business kind stay, whatever the type. TRUST is taken from everyone here
  // and given back below to the business alone, and only if its kind is TRUST.
  const others = entity.childEntities
    .filter(({ type }) => type === child?.kind || !earlierKinds.includes(type))
    .map((one) => ({ ...one, roles: one.roles.filter((role) => role !== 'TRUST') }));
  return {
    fields: merged(
      entity.fields,
      fields.filter((field) => !isOfChild(field) && !isOfAccount(field)),
    ),
    documents: withDocuments(visit, entity.documents, documents),
    bankAccounts: withAccountFields(visit, entity, fields.filter(isOfAccount)),
    childEntities: business
      ? withPart(others, {
          ...business,
          roles: child.kind === 'TRUST' ? ['TRUST'] : [],
          fields: merged(business.fields, fields.filter(isOfChild)),
        })
      : others,
  };
}

export function saveAnswers(visit: Visit, answers: Answers) {
  const { tables, world, workspace } = visit;
  const entity = openEntity(visit, answers.legalEntityId);
  const { businessType, step, stepChildEntityId = null, isDraft, fields, childEntityId } = answers;
  const configurations = configurationsOf(visit, businessType);
  // A draft is stored unchecked. Its mistakes come up in findGaps when the entity is first
  // submitted.
  const errors = isDraft ? [] : findFaults(visit, configurations, fields, childEntityId);
  if (errors.length) return { legalEntity: entity, errors };

  // Has to run before the change, while the table still holds the earlier answers; tellFollowers
  // runs after it, once the new ones are there.
  issueInvoices(world, workspace);
  // Any other status is kept. A verified entity stays VALID while its account changes, and
  // findGaps relies on that to check the account alone.
  const isNew = entity.verificationStatus.status === 'NOT_STARTED';
  const legalEntity = tables.legalEntities.change(entity.id, {
    ...withAnswers(visit, entity, answers),
    businessType,
    step,
    stepChildEntityId,
    type: isOrganization(businessType) ? 'ORGANIZATION' : 'INDIVIDUAL',
    verificationStatus: isNew ? { status: 'IN_PROGRESS' } : entity.verificationStatus,
  });
  tellFollowers(world, workspace);
  return { legalEntity, errors: [] };
}

/**
 * Takes out whichever child has this id. An unknown id leaves the list as it was, so repeating the
 * request does no harm.
 */
export function removePerson(visit: Visit, entityId: string, childEntityId: string) {
  const entity = openEntity(visit, entityId);
  return visit.tables.legalEntities.change(entity.id, {
    childEntities: entity.childEntities.filter(({ id }) => id !== childEntityId),
  });
}

/**
 * The sections that findGaps checks against the entity and its child business together; those in
 * OF_PERSON are checked for each person separately.
 */
const OF_BUSINESS: LegalEntitySection[] = [
  'BASIC_INFORMATION',
  'BUSINESS_DETAILS',
  'ADDRESS',
  'FINANCIAL_REPORT',
];

const OF_PERSON: LegalEntitySection[] = ['PERSONAL_DETAILS', 'CONTACT', 'RESIDENTIAL_ADDRESS'];

/** Everything that is still missing or wrong, before it goes to the provider. */
function findGaps(visit: Visit, entity: LegalEntity, type: LegalEntityType): FieldError[] {
  const configurations = configurationsOf(visit, type);
  const faultsIn = (sections: LegalEntitySection[], known: Field[], childEntityId?: string) => {
    const asked = configurations.filter(
      (one) =>
        one.sections.some(({ sectionType }) => sections.includes(sectionType)) && one.fieldType !== 'CHOICES',
    );
    // Each field that is asked gets an answer, blank if none is known, so that faultOf reports the
    // missing required ones.
    const answers = asked.map(({ key }) => ({
      key,
      value: known.find((field) => field.key === key)?.value ?? '',
    }));
    return findFaults(visit, asked, answers, childEntityId);
  };

  const accountFields = entity.bankAccounts.find(isDraftAccount)?.fields ?? [];
  // The mark exempts the draft account from these checks. As withAccountFields drops it on every
  // save, typing any account detail brings the checks back.
  const isConnected = accountFields.some(({ key }) => key === BANK_ACCOUNT_FIELD_KEYS.TRUSTED_SOURCE);
  const ofAccount = isConnected ? [] : faultsIn(['BANK_ACCOUNT', 'BANK_ACCOUNT_DOCUMENT'], accountFields);
  // Answers that the provider has asked for again were checked when they were saved.
  const { status } = entity.verificationStatus;
  if (status === 'INVALID') return [];
  // A verified entity was reopened for another account, so its other answers aren't checked again.
  if (status === 'VALID') return ofAccount;

  const isCompany = isOrganization(type);
  const people = entity.childEntities.filter((child) => child.type === 'INDIVIDUAL');
  const business = entity.childEntities.find((child) => child.type === childBusinessOf(type)?.kind);
  const unproven = (documents: Document[], childEntityId?: string): FieldError[] =>
    documents.some((one) => isIdentity(one.type))
      ? []
      : [{ key: 'document.type', message: visit.words.say('Upload an identity document.'), childEntityId }];
  const nobody = {
    key: 'individual.roles',
    message: visit.words.say('Add at least one person who runs the business.'),
  };
  // Another type of business has other roles.
  const known = configurations.find(({ key }) => key === 'individual.roles')?.options ?? [];
  // People whose roles all belong to an earlier type count as having none. If the type offers no
  // roles this would catch everyone, but forProvider has by then removed the people of such a
  // type.
  const idle = people.filter(({ roles }) => !known.some(({ value }) => roles.includes(value)));
  // The entity's own fields come first because the lookup takes the first match, so they win over
  // the child business's. If the type is no organization, the entity is itself the person and
  // needs personal details and an identity document.
  return [
    ...faultsIn(OF_BUSINESS, [...entity.fields, ...(business?.fields ?? [])]),
    ...(isCompany ? [] : [...faultsIn(OF_PERSON, entity.fields), ...unproven(entity.documents)]),
    ...people.flatMap(({ id, fields, documents }) => [
      ...faultsIn(OF_PERSON, fields, id),
      ...unproven(documents, id),
    ]),
    ...idle.map(({ id }) => ({
      key: 'individual.roles',
      message: visit.words.say('This field is required.'),
      childEntityId: id,
    })),
    ...(isCompany && !people.length ? [nobody] : []),
    ...ofAccount,
  ];
}

/** Only what this type of business is asked goes to the provider, and a new account takes the present one's place. */
function forProvider(visit: Visit, entity: LegalEntity, type: LegalEntityType): LegalEntity {
  const asked = new Set(configurationsOf(visit, type).map(({ key }) => key));
  // Where a type asks for no roles or has no child business, the entry is false or undefined and
  // matches no child.
  const kinds = [asked.has('individual.roles') && 'INDIVIDUAL', childBusinessOf(type)?.kind];
  const drafts = entity.bankAccounts.filter(isDraftAccount);
  return {
    ...entity,
    bankAccounts: drafts.length ? drafts : entity.bankAccounts,
    fields: entity.fields.filter(({ key }) => asked.has(key)),
    childEntities: entity.childEntities.filter((child) => kinds.includes(child.type)),
  };
}

export function submitOnboarding(
  visit: Visit,
  { legalEntityId, twoFactorRunToken }: { legalEntityId: string; twoFactorRunToken?: string | null },
) {
  const { tables, world } = visit;
  // Uses ownEntity so that an entity that is no longer open can still be found and returned below.
  const legalEntity = ownEntity(visit, legalEntityId);
  // Already submitted: the request is repeated after a lost answer.
  if (!isOpen(legalEntity)) return { legalEntity, errors: [] };
  const type = legalEntity.businessType ?? 'ORGANIZATION';
  const entity = forProvider(visit, legalEntity, type);
  const errors = findGaps(visit, entity, type);
  // Simulates a refusal by the provider, once.
  const { refusedField, refusedPerson } = world.outside;
  // Waits until there are no other errors, so that a submission that fails anyway doesn't use up
  // the one refusal. The refusedPerson is a position in the children that forProvider left, not in
  // the stored list.
  if (!errors.length && typeof refusedField === 'string') {
    delete world.outside.refusedField;
    errors.push({
      key: refusedField,
      message: visit.words.say('The payments provider didn’t accept this answer. Please check it.'),
      childEntityId: typeof refusedPerson === 'number' ? entity.childEntities[refusedPerson]?.id : null,
    });
  }
  if (errors.length) return { legalEntity, errors };

  // A verified entity that only changes its account skips the check on disabled payments.
  const isActivation = legalEntity.verificationStatus.status !== 'VALID';
  if (isActivation && !legalEntity.merchantId && visit.workspace.quorvelPayStatus === 'disabled')
    throw refusedForm([{ code: QUORVEL_PAY_MANUALLY_DISABLED }]);
  // Comes after the checks, so nobody is asked for a second factor over answers that would be sent
  // back, and before the write, so that a refusal leaves the entity unchanged.
  demandSecondFactor(world, visit.accountHolder, twoFactorRunToken ?? undefined);
  // Stores the trimmed copy from forProvider, so answers that this type isn't asked, and the
  // account that a draft replaces, are gone from here on.
  tables.legalEntities.change(entity.id, {
    ...entity,
    step: '',
    stepChildEntityId: null,
    isChangingAccount: false,
  });
  // Gets only the id, so the change has to be stored first. The entity is read afresh afterwards
  // to return what verification made of it.
  verify(world, entity.id);
  return { legalEntity: tables.legalEntities.need(entity.id), errors: [] };
}
