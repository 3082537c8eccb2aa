import type { openWorld } from '#sandbox/openWorld.ts';

/** For tests: the owner's password and a code that she has just entered, as wallets want them before money leaves. */
export async function sendersProof({
  ask,
  control,
  query,
}: Pick<Awaited<ReturnType<typeof openWorld>>, 'ask' | 'control' | 'query'>) {
  const started = await ask('/api/two-factor-runs', { method: 'POST', body: { data: { attributes: {} } } });
  const { token } = (await started.json()).data.attributes;
  const enter = (name: string, kind: string, input: object) =>
    query(`mutation ($input: ${kind}!) { ${name}(input: $input) { status } }`, '/graphql', { input });
  await enter('Auth_sendTwoFactorCode', 'Auth_SendTwoFactorCodeInput', { token, channel: 'SMS' });
  const [code] = (await control('outbox')).at(-1).text.split(' ');
  await enter('Auth_submitTwoFactorCode', 'Auth_SubmitTwoFactorCodeInput', { token, code });
  return { password: 'priya-demo', twoFactorRunToken: token as string };
}
