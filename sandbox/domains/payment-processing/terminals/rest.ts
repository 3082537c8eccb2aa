import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  'GET /terminals': ({ tables, workspace }) =>
    jsonApi(tables.terminalsOf(workspace.id).map((terminal) => resource('terminals', terminal))),
});
