/*
 * Tells a person with billing rights about the referral program of the current business, or of the
 * one that merchantId names.
 */
import { may } from '#sandbox/engines/access/permissions.ts';
import { referralProgramOf } from '#sandbox/engines/platform/referrals.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  /** Of this business, or of another one whose bills the person looks after, too. */
  'GET /referral-program': ({ tables, workspace, person, query, demand }) => {
    demand('EDIT_BILLING_INFO');
    const id = query.get('merchantId') ?? workspace.id;
    const place = tables.employeesOfAccount(person.id).find((one) => one.businessId === id && !one.deletedAt);
    // The demand above doesn't look at merchantId, so the right is checked again there. Having no
    // place and lacking the right give the same 404.
    if (!place || !may(tables, place, 'EDIT_BILLING_INFO'))
      throw new Refusal(404, 'This business doesn’t exist.');
    return jsonApi(
      resource('referral-programs', { id, ...referralProgramOf(tables, tables.businesses.need(id)) }),
    );
  },
});
