import { footprint } from '#sandbox/world/footprint.ts';
import type { World } from '#sandbox/world/World.ts';
import { type Answer, Refusal } from './answers.ts';

/** Over GraphQL, a refusal is an answer with errors. */
const isRefused = ({ status, body }: Answer) =>
  status >= 400 || (typeof body === 'string' && body.startsWith('{"errors"'));

/**
 * Refuses a write that was joined with a read, if it changes a table in which somebody else has saved since. Nothing of
 * it stays. While a form is being saved, the page's other writes name the same read. They get through.
 */
export async function joinedWrite(world: World, write: () => Answer | Promise<Answer>): Promise<Answer> {
  const request = footprint();
  const overtakenIn = request?.joinedWith && world.revisions.changedSince(request.joinedWith);
  if (!request || !overtakenIn || !overtakenIn.size) return write();

  const joining = { overtakenIn, isRefused: false };
  request.joining = joining;
  try {
    const answer = await write();
    if (!joining.isRefused && !isRefused(answer)) return answer;
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
  } finally {
    request.joining = undefined;
  }
  world.takeBack(request.traces!.splice(0));
  throw new Refusal(412, 'Somebody else has saved something here in the meantime. Please try again.');
}
