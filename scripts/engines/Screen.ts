import { setTimeout as sleep } from 'node:timers/promises';
import type { Driver, InputSource } from './Driver.ts';

export interface Place {
  name: string;
  x: number;
  y: number;
}

const KEYS: Record<string, string> = { Enter: '\uE007', Escape: '\uE00C', Tab: '\uE004' };
const PATIENCE = 90_000;
const DOUBLE_CLICK = 600;

/** Runs in the page. An element's name is what a person reads or hears of it; of several, the last one is on top. */
function findPlace(name: string, kind: string): Place | null {
  const words = (element: Element | null) => (element as HTMLElement | null)?.innerText ?? '';
  const nameOf = (element: HTMLElement) =>
    [
      element.ariaLabel,
      ...(element.getAttribute('aria-labelledby') ?? '')
        .split(' ')
        .map((id) => words(document.getElementById(id))),
      ...Array.from((element as HTMLInputElement).labels ?? [], words),
      element.innerText,
    ]
      .find((text) => text?.trim())
      ?.replaceAll(/\s+/g, ' ')
      .trim() ?? '';
  const elements = [...document.querySelectorAll<HTMLElement>(kind)].filter(
    (one) => one.checkVisibility({ visibilityProperty: true }) && !one.closest('[inert]'),
  );
  const element =
    elements.findLast((one) => nameOf(one) === name) ??
    elements.findLast((one) => nameOf(one).includes(name));
  if (!element) return null;
  element.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  const { left, top, width, height } = element.getBoundingClientRect();
  const place = { name: nameOf(element), x: left + width / 2, y: top + height / 2 };
  const seen = document.elementFromPoint(place.x, place.y);
  const labels = [...((element as HTMLInputElement).labels ?? [])];
  if (element.contains(seen) || labels.some((label) => label.contains(seen))) return place;
  // A sticky header may cover it.
  element.scrollIntoView({ block: 'center' });
  return null;
}

const move = ({ x, y }: { x: number; y: number }, duration = 0) => ({
  type: 'pointerMove',
  x: Math.round(x),
  y: Math.round(y),
  duration,
});
const DOWN = { type: 'pointerDown', button: 0 };
const UP = { type: 'pointerUp', button: 0 };

/** What a person does in front of a window, and sees there. */
export class Screen {
  readonly #driver: Driver;
  constructor(driver: Driver) {
    this.#driver = driver;
  }

  /** Runs a function in the page. It can use nothing from outside but what it is given. */
  async run<Values extends unknown[], Result>(
    work: (...values: Values) => Result,
    ...values: Values
  ): Promise<Result> {
    const text = await this.#driver.evaluate(`JSON.stringify([(${work})(...${JSON.stringify(values)})])`);
    return (JSON.parse(text) as [Result])[0];
  }

  /** Waits until something is there. */
  async until<Result>(what: string, look: () => Promise<Result | false | null>): Promise<Result> {
    for (const end = Date.now() + PATIENCE; Date.now() < end; await sleep(100)) {
      const found = await look().catch(() => null);
      if (found) return found;
    }
    throw new Error(
      `${what}: not seen in ${await this.run(() => location.href + '\n' + document.body.innerText)}`,
    );
  }

  /** Waits until the element is there and no longer moves. */
  find(name: string, kind: string): Promise<Place> {
    let before: Place | null = null;
    return this.until(`"${name}" (${kind})`, async () => {
      const [last, now] = [before, await this.run(findPlace, name, kind)];
      before = now;
      return now && last?.x === now.x && last.y === now.y && now;
    });
  }

  has = (text: string) => this.run((wanted) => document.body.innerText.includes(wanted), text);

  #mouse = (actions: InputSource['actions']) =>
    this.#driver.act([{ type: 'pointer', id: 'mouse', parameters: { pointerType: 'mouse' }, actions }]);

  async press(name: string, kind = 'button') {
    await this.#mouse([move(await this.find(name, kind)), DOWN, UP]);
    // Two quick presses in one place are a double click, which the steps of a wizard ignore.
    await sleep(DOUBLE_CLICK);
  }

  async drag(from: { x: number; y: number }, down: number) {
    const way = Array.from({ length: 8 }, (_, step) =>
      move({ x: from.x, y: from.y + (down * (step + 1)) / 8 }, 30),
    );
    await this.#mouse([move(from), DOWN, ...way, { type: 'pause', duration: 100 }, UP]);
  }

  /** Types into what has the focus. A key that writes nothing goes by its name. */
  async type(...texts: string[]) {
    const keys = texts.flatMap((text) => KEYS[text] ?? [...text]);
    const actions = keys.flatMap((value) => [
      { type: 'keyDown', value },
      { type: 'keyUp', value },
    ]);
    await this.#driver.act([{ type: 'key', id: 'keyboard', actions }]);
  }

  async fill(name: string, text: string) {
    await this.press(name, 'input');
    await this.type(text);
  }
}
