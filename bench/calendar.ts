/*
 * Builds the bench page into a temporary folder, serves it, and times two forms of the same
 * calendar in Chromium at two sizes. In each round both forms get a page of their own, in which a
 * day is opened, changed, left for the next day and dragged about, each step working on what the
 * one before left behind. The medians of the rounds become value and baseline of a row. One more
 * row for each size looks at the slow end of the drag frames, for the real calendar alone.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { build, preview } from 'vite';
import { bringBrowser } from '../scripts/browser.ts';
import type { Measurement } from '../scripts/bench.ts';
import { createClock, median } from '../scripts/stage.ts';
import type { BenchDay } from './calendarRig.tsx';

// What the calendar costs the main thread beside the same boxes written by hand.

const DAYS = ['2026-03-19', '2026-03-20'];
const SIZES = [
  { people: 20, bookings: 30, rounds: 45, limits: { open: 1.6, change: 1.6, next: 1.4, move: 1.5, drop: 2 } },
  { people: 40, bookings: 60, rounds: 15, limits: { open: 1, change: 1.5, next: 1, move: 1.5, drop: 2 } },
];

/** People who work from 7 to 22 without a break. */
function makeDay(date: string, people: number, bookings: number): BenchDay {
  // The 900 minutes from 7 to 22 are shared out evenly: 30 bookings last 30 minutes each, 60 last
  // 15.
  const length = 900 / bookings;
  return {
    date,
    people: Array.from({ length: people }, (_, index) => ({ id: String(index), name: `Person ${index}` })),
    bookings: Array.from({ length: people * bookings }, (_, index) => {
      // The index goes through all people before the next slot begins. With 20 people, index 45 is
      // person 5 in slot 2, from 480 to 510. measureForm counts on this order to find a booking.
      const start = 420 + Math.floor(index / people) * length;
      return {
        id: `${date.slice(-2)}${index}`,
        person: String(index % people),
        start,
        end: start + length,
        title: `Client ${date.slice(-2)} ${index}`,
      };
    }),
  };
}

/**
 * These are also the names under which the page keeps both forms on window, so measureForm can
 * call either of them by its name.
 */
type Form = 'rig' | 'plain';
const STEPS = ['open', 'change', 'next', 'move', 'drop'] as const;
type Step = (typeof STEPS)[number];

const MOVES = 10;
const DRAGS = 3;

type Clock = Awaited<ReturnType<typeof createClock>>;

/** Drags a box with the real mouse, a step further with each move, and drops it two columns on. */
async function measureDrag(page: Page, time: Clock) {
  // Takes the first box that lies far enough into the view, and keeps its id to find it again
  // after the drop.
  const from = await page.evaluate(() => {
    const box = [...document.querySelectorAll('.timeline-column > a')].find((link) => {
      const { left, top } = link.getBoundingClientRect();
      return left > 280 && top > 400;
    })!;
    return { id: box.id, ...(box.getBoundingClientRect().toJSON() as Pick<DOMRect, 'x' | 'y'>) };
  });
  // The box is held 40 px from its left edge and 8 px from its top. Step 12, the last, is 288 px
  // to the right, two columns of 144 px, and 96 px down.
  const moveTo = (step: number) =>
    page.mouse.move(from.x + 40 + (step * 288) / (MOVES + 2), from.y + 8 + step * 8);
  await moveTo(0);
  await page.mouse.down();
  // The first move with the button down also starts the drag, so its time is not kept. Steps 3 to
  // 12 give the ten frames.
  await time(() => moveTo(2));
  const frames: number[] = [];
  for (let step = 3; step < MOVES + 3; step++) frames.push(await time(() => moveTo(step)));
  const drop = await time(() => page.mouse.up());

  const to = (await page.locator(`#${from.id}`).boundingBox())!;
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  // A drag that never took hold would look very fast. The box must therefore have gone down 96 px,
  // give or take 4, and at least 200 px to the right.
  if (Math.abs(dy - (MOVES + 2) * 8) > 4 || dx < 200) throw new Error(`The box has gone ${dx} and ${dy} px.`);
  return { drop, frames };
}

async function measureDrags(page: Page, time: Clock) {
  const drags = [];
  for (let count = 0; count < DRAGS; count++) drags.push(await measureDrag(page, time));
  const frames = drags.flatMap((drag) => drag.frames);
  return { move: median(frames), drop: median(drags.map(({ drop }) => drop)), frames };
}

/** Opens a day, changes one booking, turns to the next day and drags some boxes there. */
async function measureForm(page: Page, form: Form, people: number, count: number) {
  const time = await createClock(page);
  const [today, tomorrow] = DAYS.map((date) => makeDay(date, people, count));
  // The slot in the middle of the first person's day: with 20 people and 30 bookings that is index
  // 300, from 870 to 900, or 14:30 to 15:00.
  const booking = today!.bookings[people * Math.floor(count / 2)]!;
  const moved = { ...booking, start: booking.start + 5 };
  // The list is copied with one booking replaced, so the day that is opened first keeps the old
  // time.
  const changed = { ...today!, bookings: today!.bookings.with(today!.bookings.indexOf(booking), moved) };
  await page.evaluate(([name, day]) => window[name].prepare(day), [form, today!] as const);
  // The steps run in the order in which they are written here, so the drags take place on the
  // second day.
  return {
    open: await time(() =>
      page.evaluate(
        ([name, day]) => window[name].mount(day, document.querySelector<HTMLElement>('#calendar')!),
        [form, today!] as const,
      ),
    ),
    change: await time(() =>
      page.evaluate(([name, one, day]) => window[name].change(one, day), [form, moved, changed] as const),
    ),
    next: await time(() =>
      page.evaluate(([name, day]) => window[name].next(day), [form, tomorrow!] as const),
    ),
    ...(await measureDrags(page, time)),
  };
}

export default async function calendar(): Promise<Measurement[]> {
  const outDir = mkdtempSync(join(tmpdir(), 'bench-calendar-'));
  await build({
    logLevel: 'error',
    build: { outDir, emptyOutDir: true, rolldownOptions: { input: 'bench/calendar.html' } },
  });
  // Port 0 lets the system pick a free one, which is why the address is read from the server
  // below.
  const server = await preview({ build: { outDir }, preview: { port: 0, host: '127.0.0.1' } });
  const browser = await chromium.launch({ executablePath: bringBrowser() });

  const rows: Measurement[] = [];
  for (const { people, bookings, rounds, limits } of SIZES) {
    const times: Record<Form, Awaited<ReturnType<typeof measureForm>>[]> = { rig: [], plain: [] };
    // Both forms take turns, each in a fresh page, so that both meet the same machine.
    for (let round = 0; round < rounds; round++) {
      for (const form of ['rig', 'plain'] as const) {
        const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
        await page.goto(`${server.resolvedUrls!.local[0]}bench/calendar.html`);
        await page.evaluate(() => document.fonts.ready);
        times[form].push(await measureForm(page, form, people, bookings));
        await page.close();
      }
    }
    const texts: Record<Step, string> = {
      open: `calendar: opening ${people} x ${bookings} bookings`,
      change: 'calendar: one of them changed',
      next: 'calendar: the next day',
      move: 'calendar: a move of a drag',
      drop: 'calendar: the drop',
    };
    for (const step of STEPS) {
      const [value = 0, baseline = 0] = [times.rig, times.plain].map((all) =>
        median(all.map((round) => round[step])),
      );
      rows.push({ what: texts[step], unit: 'ms', value, baseline, limit: limits[step] });
    }
    // All frames of all rounds in one row, not a median of medians: 45 rounds of 3 drags with 10
    // frames make 1,350, of which index 1,282 is taken.
    const frames = times.rig.flatMap((round) => round.frames).toSorted((a, b) => a - b);
    const value = frames[Math.floor(frames.length * 0.95)]!;
    rows.push({ what: 'calendar: 95 of 100 frames of a drag', unit: 'ms', value, limit: 16.7 });
  }
  await browser.close();
  await server.close();
  rmSync(outDir, { recursive: true });
  return rows;
}
