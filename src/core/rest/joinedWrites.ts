import { askFor, createRead } from './openReads.ts';

/** If others keep saving, the last attempt's refusal is shown. */
const MOST_ATTEMPTS = 5;
const OUTDATED = 412;

interface JoinedWrite {
  /** What the record was read from that the write is joined with. */
  madeFrom: string;
  isLastAttempt: boolean;
  isOutdated: boolean;
}
/** Several on a slow line, which may end in any order. A write belongs to the one that began last. */
const running = new Set<JoinedWrite>();

const nameOf = ({ madeFrom }: JoinedWrite) => `&__madeFrom=${encodeURIComponent(madeFrom)}`;

/** Adds to a service's address what is being saved was joined with. It refuses the write if that has changed since. */
export function nameJoinedRead(url: string): string {
  const newest = [...running].at(-1);
  // Only our own services know it, and their addresses name the workspace.
  return newest && /[?&]__pid=/.test(url) ? url + nameOf(newest) : url;
}

export function noteOutdated({ status, url }: Pick<Response, 'status' | 'url'>) {
  if (status !== OUTDATED) return;
  for (const write of running)
    if (!write.isLastAttempt && url.includes(nameOf(write))) write.isOutdated = true;
}

/** Whether a failure is only somebody else's save in between, so that nobody has to hear of it. */
export const isWrittenAgain = () => [...running].some(({ isOutdated }) => isOutdated);

/**
 * For a write that is made from the newest state. If somebody else saves in between, it reads and writes again. Of
 * `read`, only the requests that start before its first `await` are compared.
 */
export async function writeJoined<Newest, Answer>(
  read: () => Promise<Newest>,
  write: (newest: Newest) => Answer | Promise<Answer>,
): Promise<Answer> {
  for (let attempt = 1; ; attempt++) {
    const answers: string[] = [];
    const source = { ...createRead(), answers };
    const newest = await askFor(source, read);
    const own: JoinedWrite = {
      madeFrom: [...source.madeFrom, ...answers].map(encodeURIComponent).join(' '),
      isLastAttempt: attempt === MOST_ATTEMPTS,
      isOutdated: false,
    };
    if (own.madeFrom) running.add(own);
    try {
      const answer = await write(newest);
      if (!own.isOutdated) return answer;
    } catch (error) {
      if (!own.isOutdated) throw error;
    } finally {
      running.delete(own);
    }
  }
}
