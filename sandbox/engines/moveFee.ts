import { refusedForm } from '#sandbox/http/jsonApi.ts';

/** Moving one's own money costs nothing. Whoever was shown another fee has to look again. */
export function refuseAnotherFee(fee: unknown) {
  if (Number(fee) !== 0) throw refusedForm([{ code: 'invalid', field: 'fee', detail: 'There is no fee.' }]);
}
