/*
 * Times three ways to get products onto the screen of a new sale, in a large and in a small salon,
 * from the event in the page to the frame that shows a product. Each salon keeps one page open,
 * and untilDrawn brings it back to the same state before each measurement. Requests are added up
 * over all rounds, and a long scroll at the end shows how many tiles are in the page at once.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

// A salon with 20,000 products beside one with 120. Times are the clock's, so the sandbox is in them.

const TILE = '[data-qa="item-tile"]';
/** Two words in turn: for the same word, the last answer would show at once. */
const WORDS = ['shampoo', 'conditioner'];
/**
 * These texts are the names of the methods that salonOf returns, too, so a step is found by its
 * label.
 */
const STEPS = [
  'Opening the products tab',
  'From the last key to the results',
  'The same over all tabs',
] as const;

export default async function checkout(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function salonOf(products: number) {
    const { page } = await stage.visit({ counts: { products } });
    // The number of searches only chooses the next word; it is not reported.
    const counted = { requests: 0, searches: 0 };
    page.on('request', (request) => {
      if (request.method() === 'GET' && request.url().includes('/inventory/')) counted.requests++;
    });
    await page.goto('/not-found/drawer/new-sale');
    const field = page.getByRole('searchbox', { name: /^Search services/ });
    const tab = (name: string) => page.getByRole('button', { name, exact: true });

    /** From the event that the work causes to the frame in which a product is shown. */
    async function untilDrawn(event: string, work: () => Promise<unknown>, isOverAll = false) {
      // Back to the services first, until one of them shows, so that no product tile from the last
      // round can end the next one early.
      await field.clear();
      await tab('Services').click();
      await tab('Fringe trim').waitFor();
      if (isOverAll) await tab('Quick sale').click();
      else if (event === 'input')
        await tab('Products')
          .click()
          .then(() => page.getByText('All products').waitFor());
      // The listener must be there before the work begins. Its promise is wrapped in an object,
      // because a bare one would be waited for right here, before the event that settles it.
      const watch = await page.evaluateHandle(
        ([type, selector]) => ({
          spent: new Promise<number>((resolve) =>
            addEventListener(
              type,
              ({ timeStamp }) => {
                // Looks once in each frame. After a click, any tile with a stock will do; after
                // typing, it needs a marked word as well, since unfiltered products may still be
                // there.
                const look = () => {
                  const tiles = [...document.querySelectorAll(selector)].filter((tile) =>
                    tile.textContent.includes('stock'),
                  );
                  const isDrawn = tiles.some((tile) => type !== 'input' || tile.querySelector('mark'));
                  // The time stamp of an event and performance.now() count from the same start, so
                  // their difference is the time spent.
                  if (isDrawn) resolve(performance.now() - timeStamp);
                  else requestAnimationFrame(look);
                };
                requestAnimationFrame(look);
              },
              { once: true, capture: true },
            ),
          ),
        }),
        [event, TILE] as const,
      );
      await work();
      return watch.evaluate(({ spent }) => spent);
    }

    async function mostTilesWhileScrolling() {
      await field.clear();
      await tab('Products').click();
      await page.getByText('All products').waitFor();
      return page.evaluate(async (selector) => {
        const view = document.querySelector(selector)!.closest('.drawer-view')!;
        let most = 0;
        // A row of 84 px contains two tiles.
        while (view.scrollTop < (2000 / 2) * 84) {
          // 1,000 rows of 84 px are 84,000 px, which takes 140 steps of 600 px. The tiles are
          // counted a frame after each step.
          view.scrollTop += 600;
          await new Promise(requestAnimationFrame);
          most = Math.max(most, document.querySelectorAll(selector).length);
        }
        return most;
      }, TILE);
    }

    // The count goes on across both kinds of search, so the words keep taking turns: 0 gives the
    // first, 1 the second, 2 the first again.
    const search = () => field.fill(WORDS[counted.searches++ % WORDS.length]!);
    return {
      counted,
      mostTilesWhileScrolling,
      [STEPS[0]]: () => untilDrawn('click', () => tab('Products').click()),
      [STEPS[1]]: () => untilDrawn('input', search),
      [STEPS[2]]: () => untilDrawn('input', search, true),
    };
  }

  const [large, small] = [await salonOf(20_000), await salonOf(120)];
  const times: Measurement[] = [];
  for (const step of STEPS)
    times.push({
      what: `${step}, 20,000 products beside 120`,
      unit: 'ms',
      limit: 1.3,
      ...(await sideBySide(large[step], small[step], 9)),
    });
  // The requests are read before the scrolling in the last entry starts, so those that scrolling
  // causes are not among them.
  return [
    ...times,
    {
      what: 'Requests',
      unit: 'requests',
      value: large.counted.requests,
      baseline: small.counted.requests,
      limit: 1,
    },
    {
      what: 'Tiles in the page while 2,000 pass',
      unit: 'tiles',
      value: await large.mostTilesWhileScrolling(),
      limit: 200,
    },
  ];
}
