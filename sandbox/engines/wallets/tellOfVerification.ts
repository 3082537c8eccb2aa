// "We'll let you know", says the last step of a verification for card payments. This is how.
import type { LegalEntity, VerificationProblem } from '#sandbox/model/legalEntities.ts';
import type { World } from '#sandbox/world/World.ts';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { ownEmailOf } from '#sandbox/engines/messages/addresses.ts';
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';

/** Whose account it is, and the page where they look after it: a self-employed colleague has their own. */
function holderOf({ tables }: World, { businessId, merchantId }: LegalEntity) {
  if (!merchantId) {
    const owner = tables.employeesOf(businessId).find(({ roleId }) => roleId === 'owner');
    return { person: owner, page: `${CARD_PROCESSING_PATHS.ROOT}?ws_id_d=${businessId}` };
  }
  const agreement = tables
    .merchantAgreementsOf(businessId)
    .findLast(({ merchantProviderId }) => merchantProviderId === merchantId);
  return {
    person: tables.employees.get(agreement?.employeeId),
    page: `/team/agreements/${agreement?.id}?pid=${businessId}`,
  };
}

interface Answer {
  /** Whether the provider won't change its mind, whatever is sent. */
  isFinal?: boolean;
  problem: VerificationProblem | undefined;
  /** Whether only the bank account was checked, because its holder is verified already. */
  isAboutAccount?: boolean;
}

function subjectOf({ say }: ClientWords, { isFinal, problem, isAboutAccount }: Answer) {
  if (isAboutAccount)
    return say(problem ? 'Your new bank account wasn’t accepted' : 'Your new bank account is verified');
  if (!problem) return say('You can now take card payments');
  return say(isFinal ? 'You can’t take card payments' : 'Your verification isn’t complete yet');
}

export function tellOfVerification(world: World, entity: LegalEntity, answer: Answer) {
  const { tables, appOrigin } = world;
  const { name } = tables.businesses.need(entity.businessId);
  const { person, page } = holderOf(world, entity);
  const to = person && ownEmailOf(tables, person);
  if (!to) return;
  world.send(person, (words) => ({
    kind: 'email',
    to,
    subject: subjectOf(words, answer),
    text: [
      answer.problem
        ? words.say(answer.problem.message)
        : words.say('The payments provider has accepted your details for $1.', name),
      words.say('You’ll find everything here: $1', `${appOrigin}${page}`),
    ].join(' '),
  }));
}
