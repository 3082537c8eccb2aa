import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { Dependent, DependentKind, DependentType } from '#src/shared-ui/wire.ts';

const { readDependentList } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          dependent: {
            url: 'dependents/:kind',
            answers: 'dependents',
            operations: [['list', { queryParams: ['ids'] }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'dependents-api',
  ),
);

/** The records that somebody is about to end. */
export interface Doomed {
  kind: DependentKind;
  ids: readonly string[];
}

/** What depends on these records now. */
export async function readDependents({ kind, ids }: Doomed): Promise<Dependent[]> {
  const { body } = await readDependentList({ kind, ids: ids.join(), updateStore: false });
  return body.data.map(({ id, attributes }) => ({ ...attributes, type: id as DependentType }));
}
