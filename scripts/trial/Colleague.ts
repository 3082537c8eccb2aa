import { setTimeout as sleep } from 'node:timers/promises';
import type { Random } from '#sandbox/world/Random.ts';

/** The demo salon's id. */
const BUSINESS = '5';

export interface Sandbox {
  origin: string;
  world: string;
}

/** The services said no, in a way that the application knows how to tell. */
export class Refused extends Error {
  readonly code: string;

  constructor(code: string, message: string) {
    super(message);
    this.code = code;
  }
}

interface Answer {
  data?: Record<string, any>;
  errors?: { message: string; extensions?: { code?: string } }[];
}

/** What happens to a write on the way: 8 in 10 arrive once, with their answer. */
const MISHAPS = ['none', 'none', 'none', 'none', 'none', 'none', 'none', 'doubled', 'lost', 'late'] as const;

/** Somebody who works on a device of their own, over a bad line. */
export class Colleague {
  readonly name: string;
  readonly random: Random;
  readonly #origin: string;
  #cookie: string;
  readonly #stragglers: Promise<unknown>[] = [];

  constructor(name: string, { origin, world }: Sandbox, random: Random) {
    this.name = name;
    this.random = random;
    this.#origin = origin;
    this.#cookie = `sandbox-world=${world}`;
  }

  async ask(
    address: string,
    { method = 'GET', body, redirect }: { method?: string; body?: unknown; redirect?: RequestRedirect } = {},
  ) {
    const url = new URL(address, this.#origin);
    if (!url.searchParams.has('__pid')) url.searchParams.set('__pid', BUSINESS);
    const response = await fetch(url, {
      method,
      redirect,
      headers: { Cookie: this.#cookie, 'Content-Type': 'application/json', 'X-Requested-With': 'trial' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    if (response.status >= 500) throw new Error(`${method} ${address}: ${await response.text()}`);
    return response;
  }

  async control(command: string, body?: unknown) {
    const response = await this.ask(
      `/__sandbox/${command}`,
      body === undefined ? {} : { method: 'POST', body },
    );
    const session = response.headers.get('set-cookie')?.split(';')[0];
    if (session) this.#cookie += `; ${session}`;
    return response.status === 204 ? undefined : response.json();
  }

  async #send(document: unknown, variables: object): Promise<Answer> {
    const response = await this.ask('/graphql', { method: 'POST', body: { query: document, variables } });
    return (await response.json()) as Answer;
  }

  async read(document: unknown, variables: object = {}) {
    return dataOf(await this.#send(document, variables));
  }

  /** Sends a write as the application does: what is sent again has the same key, where the write takes one. */
  async write(document: unknown, input: object, { hasKey = true } = {}) {
    const variables = { input: { ...(hasKey && { idempotencyKey: crypto.randomUUID() }), ...input } };
    const send = () => this.#send(document, variables);
    const mishap = this.random.pick(MISHAPS);
    if (mishap === 'doubled') {
      const answers = await Promise.all([send(), send()]);
      return dataOf(answers.find(({ errors }) => !errors) ?? answers[0]);
    }
    const answer = await send();
    if (mishap === 'none' || answer.errors) return dataOf(answer);
    // Lost: the person presses again. Late: it arrives once more while everybody works on.
    if (mishap === 'lost') return dataOf(await send());
    this.#stragglers.push(sleep(20 + this.random.below(400)).then(send));
    return dataOf(answer);
  }

  async remove(address: string) {
    const send = () => this.ask(address, { method: 'DELETE' });
    const answer = await send();
    if (!answer.ok) {
      const [, why = ''] = /"(?:code|error)":"([^"]+)"/.exec(await answer.text()) ?? [];
      throw new Refused(why, why);
    }
    // If the answer gets lost, the person tries again and is told that it is done.
    if (this.random.pick(MISHAPS) === 'lost') await send();
  }

  async waitForStragglers() {
    await Promise.all(this.#stragglers);
  }
}

function dataOf({ data, errors }: Answer) {
  if (!errors) return data!;
  const { message, extensions } = errors[0]!;
  // Without a code of its own it is a crash, or a request that the contract doesn't know.
  if (!extensions?.code || /^(INTERNAL|GRAPHQL|BAD_USER)/.test(extensions.code)) throw new Error(message);
  throw new Refused(extensions.code, message);
}
