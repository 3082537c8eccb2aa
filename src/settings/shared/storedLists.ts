import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import type { ApiActionResult } from '#src/core/rest/ApiResourceDefinition.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import type { ApiModel } from '#src/core/store/ApiModel.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';

export const { removeRecord, keepListed } = bindDispatchers(
  store,
  createOrmActions({
    removeRecord: (session, model: ApiModel, id: string) => session.delete(model, id),
    /** Call it after reading a whole list: records that are missing from it were deleted by a colleague. */
    keepListed(session, model: ApiModel, { body }: ApiActionResult) {
      const listed = new Set((body.data as JsonApiResource[]).map(({ id }) => id));
      session.delete(model, ...session.all(model).flatMap(({ id }) => (listed.has(id) ? [] : id)));
    },
  }),
);

/** Forgets a record that is being deleted. One that the server doesn't know has gone with an answer that was lost. */
export async function forgetDeleted(model: ApiModel, id: string, deletion: Promise<unknown>) {
  await deletion.catch((error: unknown) => {
    if (refusalOf(error) !== 'gone') throw error;
  });
  removeRecord(model, id);
}
