/*
 * Refuses a visit with 403 unless its employee is the owner, after demanding sign-in.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import { Visit } from '#sandbox/http/Visit.ts';

export function demandOwner(visit: Visit) {
  visit.demandSignIn();
  if (visit.employee.roleId !== 'owner') throw new Refusal(403, 'Only the owner can do that.');
}
