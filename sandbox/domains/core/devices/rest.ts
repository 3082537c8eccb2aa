/*
 * Registers and removes the tokens through which a person's devices get notifications. A token
 * belongs to one account at a time, so registering it again moves it.
 */
import { randomUUID } from 'node:crypto';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  'POST /staff-notifications-fcm-tokens': ({ tables: { pushTokens }, person, body }) => {
    const token = (body as { data?: { attributes?: { token?: unknown } } } | undefined)?.data?.attributes
      ?.token;
    // The body's shape is unchecked until here, so a missing level, an empty token and a number
    // all end in the same refusal.
    if (typeof token !== 'string' || !token) throw new Refusal(422, 'The token is missing.');
    // A phone is notified for one person: the last one who signed in on it.
    for (const { id } of pushTokens.where((known) => known.token === token)) pushTokens.remove(id);
    const { id } = pushTokens.add({ id: randomUUID(), accountId: person.id, token });
    return jsonApi(resource('staff-notifications-fcm-tokens', { id, token }));
  },

  'DELETE /staff-notifications-fcm-tokens/:id': ({ tables: { pushTokens }, person, params }) => {
    const known = pushTokens.get(params.id);
    // An unknown id and somebody else's token get the same answer, so nobody learns which ids
    // exist.
    if (known?.accountId !== person.id) throw new Refusal(404, 'This token doesn’t exist.');
    pushTokens.remove(known.id);
    return noContent();
  },
});
