/*
 * Lets a journey act as another team member in the chat without opening a window. It signs the
 * person in through the world, trades the session cookie for a chat token over GraphQL, and calls
 * the channel's messages address with that token. Both exported helpers go through openAsTeam, so
 * each call signs in anew and nothing is kept between calls.
 */
import { expect, type World } from '../harness.ts';

const TOKEN = '{ PartnerConnect_generateAuthenticationToken { authenticationToken } }';

/** The chat service as this team member uses it outside the page, with a channel of the salon's cases. */
async function openAsTeam(world: World, person: string, channel: string) {
  const { cases } = (await world.control('seed')) as { cases: Record<string, { cid: string }> };
  const { cid } = cases[`the team’s chat: ${channel}`]!;
  const { name, value } = await world.signIn(person);
  const ask = async (path: string, body?: object, more: Record<string, string> = {}) => {
    const answer = await fetch(world.origin + path, {
      method: body ? 'POST' : 'GET',
      headers: {
        Cookie: `sandbox-world=${world.name}; ${name}=${value}`,
        'Content-Type': 'application/json',
        'X-Requested-With': 'journey',
        ...more,
      },
      ...(body && { body: JSON.stringify(body) }),
    });
    // A refused request ends the journey here, before its body is read as JSON.
    expect(answer.ok).toBe(true);
    return answer.json();
  };
  const { data } = await ask('/graphql', { query: TOKEN });
  const { authenticationToken: token } = data.PartnerConnect_generateAuthenticationToken as {
    authenticationToken: string;
  };
  // Without a body this reads the channel by GET; with one it posts, because ask picks the method
  // by the body.
  return (body?: object) =>
    ask(`/services/team-chat/channels/${cid}/messages`, body, { Authorization: `Bearer ${token}` });
}

export async function writeToTeam(world: World, person: string, channel: string, text: string) {
  const messages = await openAsTeam(world, person, channel);
  await messages({ id: crypto.randomUUID(), text });
}

export async function readByTeam(world: World, person: string, channel: string) {
  const messages = await openAsTeam(world, person, channel);
  return ((await messages()).messages as { text: string }[]).map(({ text }) => text);
}
