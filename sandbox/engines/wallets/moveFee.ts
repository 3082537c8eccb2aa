import { refusedForm } from '#sandbox/http/jsonApi.ts';

/** Moving one's own money is free. If a person was shown another fee, they have to look again. */
export function refuseAnotherFee(fee: unknown) {
  if (Number(fee) !== 0)
    throw refusedForm([{ code: 'invalid', field: 'fee', detail: 'There’s no fee for this transfer.' }]);
}
