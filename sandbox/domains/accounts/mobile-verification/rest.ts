/*
 * Confirms a mobile number with a code by SMS. The first request sends the code and keeps the
 * number in `numberToConfirm`; the second checks the code and makes it the account's number.
 * Between them no flow id is passed: both build it from the person and the number, so the second
 * depends on what the first has stored. Too many tries at either step put off the next attempt.
 */
import { correctCopies } from '#sandbox/domains/accounts/own-account/correctCopies.ts';
import { hasProvenNumber, isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import { checkCode, endCodesOf, secondsUntilResend, sendCode } from '#sandbox/engines/access/oneTimeCodes.ts';
import { demandSecondFactorIfAny } from '#sandbox/engines/access/twoFactor.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { evenIfRefused } from '#sandbox/world/footprint.ts';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';

/** A code proves one number, so each has a flow of its own. */
const flowOf = ({ person }: Visit, mobileNumber = '') => `mobile ${person.id} ${mobileNumber}`;

/**
 * Returns the refusal instead of throwing it, so the handlers' own `throw` shows where they end.
 * At 10:00 the next attempt is set to 11:00 by the world's clock. As the request is about to be
 * refused, the change goes through `evenIfRefused` to outlast that.
 */
function putOff({ world, tables, person }: Visit) {
  const mobileVerificationNextAttempt = world.clock.now().add({ hours: 1 }).toString();
  evenIfRefused(() => tables.accounts.change(person.id, { mobileVerificationNextAttempt }));
  return refusedForm([{ code: SIGN_IN_ERRORS.TOO_MANY_ATTEMPTS }]);
}

export default restDomain({
  'POST /mobile-verifications-request': (visit) => {
    const { world, tables, accountHolder: person, body } = visit;
    const { mobileNumber = '', twoFactorRunToken } = attributesOf<Record<string, string>>(body);
    // A plus, then 7 to 20 digits or spaces: '+44 7700 900888' has 14 of them. A missing number is
    // '' and fails here.
    if (!/^\+[\d ]{7,20}$/.test(mobileNumber))
      throw refusedForm([{ code: 'invalid', field: 'mobileNumber' }]);
    // A confirmed number signs in, so any other than the person's own takes the second factor.
    const claimed = person.numberToConfirm ?? person.mobileNumber;
    // Asking again for the number that is already claimed needs no further proof. That covers one
    // that a profile update has put into `numberToConfirm`.
    if (!isSameAddress(mobileNumber, claimed)) {
      if (hasProvenNumber(person))
        throw new Refusal(403, 'To change a confirmed number, go to Personal details.');
      demandSecondFactorIfAny(world, person, twoFactorRunToken);
    }
    const id = flowOf(visit, mobileNumber);
    // The copy carries the new number, so the code goes there and not to the one on the account.
    // If too many were sent, the claimed number stays as it was.
    if (sendCode(world, { ...person, mobileNumber }, id, 'SMS') === 'TOO_MANY_REQUESTS') throw putOff(visit);
    // Stored exactly as typed, because the confirmation builds the flow's id from it.
    // `mobileNumber` itself doesn't change until the code is accepted.
    tables.accounts.change(person.id, { numberToConfirm: mobileNumber });
    return jsonApi(
      resource('mobile-verifications', { id: person.id, resendInSeconds: secondsUntilResend(world, id) }),
    );
  },

  'POST /mobile-confirmation-request': (visit) => {
    const { world, tables, accountHolder: person, body } = visit;
    // Without a claimed number the id ends in an empty one, for which the request above sends no
    // code.
    const id = flowOf(visit, person.numberToConfirm);
    const outcome = checkCode(world, id, attributesOf<{ verificationCode: string }>(body).verificationCode);
    if (outcome === 'TOO_MANY_ATTEMPTS') throw putOff(visit);
    if (outcome !== 'ACCEPTED')
      throw refusedForm([{ code: SIGN_IN_ERRORS[outcome], field: 'verificationCode' }]);
    // Among them may be a code to sign in that went to the former number.
    endCodesOf(world, person);
    tables.accounts.change(person.id, {
      mobileNumber: person.numberToConfirm,
      numberToConfirm: undefined,
      mobileVerificationStatus: 'CONFIRMED',
      numberConfirmedAt: world.clock.now().toString(),
      mobileVerificationNextAttempt: null,
    });
    // Relies on `person` still holding the values from before the change. They tell whether the
    // former number was proven, and `correctCopies` compares them with the new row.
    if (!hasProvenNumber(person)) correctCopies(visit, person);
    return noContent();
  },

  'POST /mobile-verification-skip-requests': ({ tables, person }) => {
    // Only REQUIRED becomes ASKED, so a skip can't undo a confirmation.
    if (person.mobileVerificationStatus === 'REQUIRED')
      tables.accounts.change(person.id, { mobileVerificationStatus: 'ASKED' });
    return noContent();
  },
});
