// The payments provider's checks of who runs a business, and of its bank accounts.
import { followVerification } from './agreementStates.ts';
import { tellOfVerification } from './tellOfVerification.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { BankAccount, LegalEntity, VerificationStatus } from '#sandbox/model/legalEntities.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { hasIbans, madeUpIban } from '#src/localisation/money/ibans.ts';
import { BANK_ACCOUNT_FIELD_KEYS } from '#src/settings/wire.ts';

/**
 * Problems of the bank account, of a person's identity and of the business as a whole. The
 * messages go into the mails as they are.
 */
const PROBLEMS = {
  holder: {
    code: 'account-holder-mismatch',
    message: 'This account belongs to someone else. Use an account in your business’s name.',
  },
  identity: {
    code: 'identity-document-unreadable',
    message: 'We couldn’t read the identity document. Upload a clearer photo.',
  },
  refused: {
    code: 'business-not-accepted',
    message: 'The payments provider can’t accept this business.',
  },
};

/**
 * In milliseconds, and on the world's clock, so a test can skip the wait by advancing it.
 */
const TWO_HOURS = 7_200_000;

export const toFields = (values: Record<string, string>) =>
  Object.entries(values).map(([key, value]) => ({ key, value }));

const { ACCOUNT_NUMBER, SORT_CODE, IBAN, BANK_CODE, BRANCH_NUMBER, ROUTING_NUMBER } = BANK_ACCOUNT_FIELD_KEYS;

/** A bank in each country without IBANs. */
const BANKS: Partial<Record<string, Record<string, string>>> = {
  AU: { [BANK_CODE]: '062-000' },
  BR: { [BANK_CODE]: '001', [BRANCH_NUMBER]: '1234-5' },
  CA: { [BANK_CODE]: '12345-001' },
  IN: { [BANK_CODE]: 'HDFC0001234' },
  NZ: { [BANK_CODE]: '12-3456' },
  SG: { [BANK_CODE]: '7171-001' },
  US: { [ROUTING_NUMBER]: '021000021' },
};
/**
 * For countries that have neither IBANs nor an entry above.
 */
const SOME_BANK = { [BANK_CODE]: '0005' };

/** An account that could exist there. */
export function bankFields(
  { countryCode, id }: Pick<Business, 'countryCode' | 'id'>,
  place: number,
): Record<string, string> {
  // Gives four digits that differ by business and place: business 1 gets 4838 for place 0 and 6147
  // for place 1. Longer sums lose their front, so 11621 becomes 1621. The id has to be numeric.
  const end = String(4821 + Number(id) * 17 + place * 1309).slice(-4);
  if (countryCode === 'GB') return { [SORT_CODE]: `20471${place}`, [ACCOUNT_NUMBER]: `5530${end}` };
  return hasIbans(countryCode)
    ? { [IBAN]: madeUpIban(countryCode, end) }
    : { ...(BANKS[countryCode] ?? SOME_BANK), [ACCOUNT_NUMBER]: `55300${end}` };
}

const companyNameOf = ({ name, countryCode }: Business) => (countryCode === 'GB' ? `${name} Ltd` : name);

/**
 * With nothing given, the company is verified and so is its account. The defaults stand in for
 * what is left out, but not for null.
 */
interface Wanted {
  legalName?: string;
  status?: VerificationStatus;
  /** No bank account when null. */
  accountStatus?: VerificationStatus | null;
}

/** A company with its owner as director. */
export function addCompany(
  tables: Tables,
  business: Business,
  { legalName = companyNameOf(business), status = 'VALID', accountStatus = 'VALID' }: Wanted = {},
): LegalEntity {
  const id = tables.legalEntities.newId(business.id);
  const owner = tables.accounts.find(({ key }) => key === 'owner');
  // The place is the number of entities the business has so far. It is counted before the new one
  // is added, so the first gets place 0.
  const account = (verified: VerificationStatus): BankAccount => ({
    id: `${id}-bank`,
    fields: toFields(bankFields(business, tables.legalEntitiesOf(business.id).length)),
    verificationStatus: { status: verified },
    verificationProblems: verified === 'INVALID' ? [PROBLEMS.holder] : [],
  });
  return tables.legalEntities.add({
    id,
    businessId: business.id,
    type: 'ORGANIZATION',
    businessType: 'ORGANIZATION',
    step: status === 'IN_PROGRESS' ? 'business_details' : '',
    stepChildEntityId: null,
    fields: toFields({ 'organization.legalName': legalName }),
    verificationStatus: { status },
    verificationProblems: [],
    documents: [],
    childLegalEntities: [],
    childEntities: [
      {
        id: `${id}-director`,
        type: 'INDIVIDUAL',
        roles: ['DIRECTOR', 'UBO_THROUGH_OWNERSHIP'],
        fields: toFields({
          'individual.name.firstName': owner?.firstName ?? '',
          'individual.name.lastName': owner?.lastName ?? '',
        }),
        documents: [{ id: `${id}-passport`, type: 'PASSPORT' }],
        childLegalEntities: [],
      },
    ],
    bankAccounts: accountStatus ? [account(accountStatus)] : [],
  });
}

/**
 * Keyed by the values of `outside.verification`. A question can be answered and sent again, a
 * rejection is told as final.
 */
const ANSWERS = {
  accept: { status: 'VALID', problems: [] },
  ask: { status: 'INVALID', problems: [PROBLEMS.identity] },
  reject: { status: 'REJECTED', problems: [PROBLEMS.refused] },
} as const;

/** The same for the new account of a business that is verified already. */
function verifyAccount(world: World, id: string) {
  // Runs once when the check starts and once with the answer. It reads the entity anew each time,
  // because the accounts may have changed in between. All accounts get the same status.
  const change = (status: VerificationStatus) => {
    const { businessId, bankAccounts } = world.tables.legalEntities.need(id);
    const verificationProblems = status === 'INVALID' ? [PROBLEMS.holder] : [];
    const changed = bankAccounts.map((one) => ({
      ...one,
      verificationStatus: { status },
      verificationProblems,
    }));
    const entity = world.tables.legalEntities.change(id, { bankAccounts: changed });
    // The start of a check is no news, so a mail goes out just for the answer.
    if (status !== 'PENDING')
      tellOfVerification(world, entity, { problem: verificationProblems[0], isAboutAccount: true });
    world.publish({ table: 'legalEntities', businessId, ids: [id] });
  };
  change('PENDING');
  world.clock.after(TWO_HOURS, () => {
    const [account] = world.tables.legalEntities.get(id)?.bankAccounts ?? [];
    // Also ends here if the entity or its account is gone by now.
    if (account?.verificationStatus.status !== 'PENDING') return;
    // Whatever isn't an acceptance turns the account down: for an account, `ask` and `reject` come
    // to the same.
    change((world.outside.verification ?? 'accept') === 'accept' ? 'VALID' : 'INVALID');
  });
}

/** The provider answers after two hours of the sandbox's time. `outside.verification` decides how. */
export function verify(world: World, id: string) {
  // A verified entity keeps its status, and just its bank accounts are checked again. Otherwise
  // somebody who changes their account would lose their verification meanwhile.
  if (world.tables.legalEntities.need(id).verificationStatus.status === 'VALID')
    return verifyAccount(world, id);
  const change = (status: VerificationStatus, problems: LegalEntity['verificationProblems']) => {
    const { businessId, bankAccounts, childEntities } = world.tables.legalEntities.need(id);
    // If there is a question about the entity, nothing has been decided about the account, so that
    // goes on waiting. Acceptance and rejection apply to both.
    const accountStatus = status === 'INVALID' ? 'PENDING' : status;
    const person = childEntities.find(({ type }) => type === 'INDIVIDUAL');
    // A question about identity belongs to the person, not to the company. For a company from
    // `addCompany` it is listed under its director, and the company's own list stays empty.
    const isPersonal = status === 'INVALID' && person;
    const entity = world.tables.legalEntities.change(id, {
      verificationStatus: { status },
      verificationProblems: isPersonal ? [] : problems,
      childLegalEntities: isPersonal ? [{ id: person.id, verificationProblems: problems }] : [],
      bankAccounts: bankAccounts.map((one) => ({
        ...one,
        verificationStatus: { status: accountStatus },
        verificationProblems: [],
      })),
      ...(status === 'VALID' && { dataReviewedAt: world.clock.now().toString() }),
    });
    // A merchant's entity moves their agreement along, at each change of status. It doesn't touch
    // the switch of the business, which is turned on when the business's own entity is accepted.
    if (entity.merchantId) followVerification(world, entity);
    else if (status === 'VALID') world.tables.businesses.change(businessId, { quorvelPayStatus: 'enabled' });
    // Takes the problem from the argument, because the entity's own list is empty when the problem
    // is a person's.
    if (status !== 'PENDING')
      tellOfVerification(world, entity, { problem: problems[0], isFinal: status === 'REJECTED' });
    world.publish({ table: 'legalEntities', businessId, ids: [id] });
  };

  // Has to come before the timer, which answers only if it still finds this status.
  change('PENDING', []);
  world.clock.after(TWO_HOURS, () => {
    // The world may have been reset.
    if (world.tables.legalEntities.get(id)?.verificationStatus.status !== 'PENDING') return;
    const wanted = world.outside.verification as keyof typeof ANSWERS | undefined;
    // Without a decision set from outside, the provider accepts.
    const { status, problems } = ANSWERS[wanted ?? 'accept'];
    // Copied, because the answers above are read-only and the entity's list isn't.
    change(status, [...problems]);
  });
}

/** Every state that the card payments of a business can be in: the legal entity, its account, and the switch. */
const STATES = {
  ToSetUp: [null, null, 'not_set'],
  IncompleteSetUp: ['IN_PROGRESS', null, 'not_set'],
  Verifying: ['PENDING', 'PENDING', 'not_set'],
  ActionRequired: ['VALID', 'INVALID', 'enabled'],
  Valid: ['VALID', 'VALID', 'enabled'],
  Disabled: ['VALID', 'VALID', 'disabled'],
} as const;
export type PaymentsState = keyof typeof STATES;
export const PAYMENTS_STATES = Object.keys(STATES) as PaymentsState[];

/**
 * Replaces whatever the business had: its entities are removed, the switch is set, and a new
 * company is added unless nothing has been set up yet. Not for a business whose entities should be
 * kept.
 */
export function bringPaymentsTo(world: World, businessId: string, state: PaymentsState) {
  const { tables } = world;
  const [status, accountStatus, quorvelPayStatus] = STATES[state];
  for (const { id } of tables.legalEntitiesOf(businessId)) tables.legalEntities.remove(id);
  tables.businesses.change(businessId, { quorvelPayStatus });
  // In `ToSetUp` the status is null, so there is no company at all.
  const entity = status && addCompany(tables, tables.businesses.need(businessId), { status, accountStatus });
  // Starts the provider's clock, so that `Verifying` moves on by itself after two hours. The other
  // states stay as they are set here.
  if (entity && status === 'PENDING') verify(world, entity.id);
  // Told even without an entity, with no ids, because the old ones are gone.
  world.publish({ table: 'legalEntities', businessId, ids: entity ? [entity.id] : [] });
}
