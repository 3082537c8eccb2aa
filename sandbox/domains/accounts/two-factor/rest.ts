import { startRun } from '#sandbox/engines/access/twoFactor.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  /** A two-factor run that the signed-in person starts themselves, not one that another request requires. */
  'POST /two-factor-runs': ({ world, person }) => {
    const { id, token } = startRun(world, person);
    return jsonApi(resource('two-factor-runs', { id, token }), {}, 201);
  },
});
