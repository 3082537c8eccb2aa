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
            operations: [['list', { queryParams: ['ids', 'replacements'] }]],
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
  /** For people who leave: who takes over at each location. */
  replacements?: Readonly<Record<string, string>>;
  /** If it is another one than the current workspace. */
  workspaceId?: string;
}

/** What depends on these records now. */
export async function readDependents({
  kind,
  ids,
  replacements = {},
  workspaceId: __pid,
}: Doomed): Promise<Dependent[]> {
  const pairs = Object.entries(replacements).map((pair) => pair.join(':'));
  const params = { kind, ids: ids.join(), replacements: pairs.join(), __pid, updateStore: false };
  const { body } = await readDependentList(params);
  return body.data.map(({ id, attributes }) => ({ ...attributes, type: id as DependentType }));
}
