// Holds the laws of a field against all that happens, and keeps what has broken them.
import { setImmediate as untilTold } from 'node:timers/promises';
import type { Action, Broken, Laws } from './Field.ts';
import { Refused } from './requests.ts';
import type { Salon } from './Salon.ts';
import type { Step } from './Step.ts';

/**
 * This law is in no `laws.ts`. It is reported by `checkAction`, and can be chosen by its name like
 * the others.
 */
const CRASH = 'nothing crashes';

interface Cause {
  cause: string;
  /** The smallest one. */
  example: string;
  /**
   * The day on which it was first seen. Later cases raise the count, but leave this as it is.
   */
  since: string;
  count: number;
}
export interface Finding {
  law: string;
  causes: Cause[];
}

export class Watcher {
  /**
   * Counts the actions that came to something, also those that were refused or crashed, but not
   * the passing of time.
   */
  count = 0;
  readonly #salon: Salon;
  readonly #laws: Laws;
  readonly #order: string[];
  /**
   * What `look` gave at the last check. It is the `before` of the next step.
   */
  #before: unknown;
  #hasChanged = false;
  readonly #found = new Map<string, Cause & { law: string }>();

  /** Of the laws, it holds only those that are chosen. */
  constructor(salon: Salon, laws: Laws, isChosen: (law: string) => boolean) {
    const choose = <Law>(group: Record<string, Law> = {}) =>
      Object.fromEntries(Object.entries(group).filter(([law]) => isChosen(law)));
    this.#salon = salon;
    this.#laws = { ...laws, always: choose(laws.always), evenings: choose(laws.evenings) };
    // Keeps the order in which the laws are written, with crashes first. `findings` sorts by it,
    // and `#reportError` drops what isn't in it.
    this.#order = [CRASH, ...Object.keys(laws.always ?? {}), ...Object.keys(laws.evenings ?? {})].filter(
      isChosen,
    );
    this.#before = laws.look?.();
    salon.world.onEveryChange(() => (this.#hasChanged = true));
    // Replaces the empty `check` of the salon, so that an action can have a step checked before it
    // is finished.
    salon.check = (step) => this.check(step);
  }

  #report(law: string, [cause, example]: Broken) {
    // The same cause under the same law is one entry. If it comes with examples of 40, 25 and 30
    // characters, the one of 25 stays, with a count of 3.
    const key = `${law} ${cause}`;
    const known = this.#found.get(key) ?? { law, cause, example, since: this.#salon.today(), count: 0 };
    if (example.length < known.example.length) known.example = example;
    known.count++;
    this.#found.set(key, known);
  }

  #reportError(law: string, what: string, error: unknown) {
    const { message, stack = '' } = error as Error;
    // The stack repeats the message, which may have several lines. Only what follows it is split,
    // so `where` is the first place in the code.
    const [, where = ''] = stack.slice(stack.indexOf(message) + message.length).split('\n');
    if (this.#order.includes(law)) this.#report(law, [`${what}: ${message.slice(0, 200)}`, where.trim()]);
  }

  /** Checks what has just happened. */
  check(step: Step) {
    const { look, compare, always = {} } = this.#laws;
    const laws = Object.entries(always);
    // Without such laws, the salon isn't even looked at.
    if (!laws.length) return;
    const [before, after] = [this.#before, look?.()];
    const seen = { step, before, after, ...compare?.(step, before, after) };
    for (const [law, find] of laws) for (const broken of find(seen)) this.#report(law, broken);
    // The state after this step is kept for the next one, so each check looks just once.
    this.#before = after;
    this.#hasChanged = false;
  }

  /** What the clock has brought isn't the next step's doing. Mostly, it has brought nothing. */
  async checkTime() {
    // Gives way to the event loop once, so that callbacks already waiting can still report their
    // changes.
    await untilTold();
    if (this.#hasChanged) this.check({ did: 'time passes' });
  }

  async checkAction(name: string, act: Action) {
    let step: Awaited<ReturnType<Action>>;
    try {
      step = await act();
    } catch (error) {
      if (!(error instanceof Refused)) this.#reportError(CRASH, name, error);
      // A refused or crashed action is checked like a step, since it may have left something
      // behind.
      step = { did: `refused: ${name}` };
    }
    if (!step) return;
    this.count++;
    this.check(step);
  }

  async checkDay(date: string) {
    const laws = Object.entries(this.#laws.evenings ?? {});
    const read = laws.length ? await this.#laws.readDay?.(date) : undefined;
    // Each law has its own `try`: one that fails is reported under its own name, and the others
    // are still checked.
    for (const [law, find] of laws)
      try {
        for await (const broken of find({ date, ...read })) this.#report(law, broken);
      } catch (error) {
        this.#reportError(law, 'it can’t be checked', error);
      }
  }

  get hasLaws() {
    return this.#order.length > 0;
  }

  /** Each broken law with its causes, the worst law first. */
  get findings(): Finding[] {
    const all = [...this.#found.values()].toSorted((a, b) => b.count - a.count);
    return this.#order
      .map((law) => ({ law, causes: all.filter((one) => one.law === law) }))
      .filter(({ causes }) => causes.length);
  }
}
