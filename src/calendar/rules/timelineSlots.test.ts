/*
 * Checks how overlapping events share a timeline's width, and how a slot is found and turned into
 * pixels. Events are written as short texts and the expected places as "left+width" in percent, so
 * each case reads like a small drawing.
 */
import { expect, test } from 'vitest';
import { computeTimelineSlots, getEventPlacement, getSlot, type SlotEvent } from './timelineSlots.ts';

/** "a 10:00-10:30" */
function event(text: string): SlotEvent {
  const [key = '', times = ''] = text.split(' ');
  const [startSeconds = 0, endSeconds = 0] = times.split('-').map((time) => {
    const [hours = 0, minutes = 0] = time.split(':').map(Number);
    return hours * 3600 + minutes * 60;
  });
  // The epochs count from midnight here, which is enough because getSlot only compares them for
  // equality.
  return { key, startSeconds, endSeconds, startEpoch: startSeconds * 1000, endEpoch: endSeconds * 1000 };
}

/**
 * Thirds become 33 and 67, so a row of three may add up to 99.
 */
const percent = (part: number) => Math.round(part * 100);
const places = (texts: string[]) =>
  Object.fromEntries(
    computeTimelineSlots(texts.map(event)).map(({ key, left, width }) => [
      key,
      `${percent(left)}+${percent(width)}`,
    ]),
  );

test.each([
  ['alone', ['a 9:00-10:00'], { a: '0+100' }],
  ['back to back', ['a 9:00-10:00', 'b 10:00-11:00'], { a: '0+100', b: '0+100' }],
  ['at one time', ['a 10:00-10:30', 'b 10:00-10:30'], { a: '0+50', b: '50+50' }],
  [
    'at one time, and one more across their end',
    ['a 10:00-10:30', 'b 10:00-10:30', 'c 10:15-10:45'],
    { a: '0+33', b: '33+33', c: '67+33' },
  ],
  ['the longer one first', ['a 9:00-9:30', 'b 9:00-11:00'], { b: '0+50', a: '50+50' }],
  [
    'a chain, where the first and the last never meet',
    ['a 9:00-10:00', 'b 9:30-10:30', 'c 10:00-11:00'],
    { a: '0+50', b: '50+50', c: '0+50' },
  ],
  [
    'free lanes are taken',
    ['a 9:00-12:00', 'b 9:00-10:00', 'c 9:00-9:30', 'd 10:30-11:00'],
    { a: '0+33', b: '33+33', c: '67+33', d: '33+67' },
  ],
])('%s', (_, events, expected) => expect(places(events)).toEqual(expected));

test('sixty bookings that overlap in every way never cover each other', () => {
  const events = Array.from({ length: 60 }, (_, index) => {
    // Starts run from 7:00 to 16:45 in quarter hours, and lengths from 15 to 105 minutes. 7919 and
    // 40 share no factor, so the first 40 events get 40 different starts.
    const startSeconds = 25_200 + ((index * 7919) % 40) * 900;
    const endSeconds = startSeconds + 900 * (1 + (index % 7));
    return { key: String(index), startSeconds, endSeconds, startEpoch: 0, endEpoch: 0 };
  });
  const slots = new Map(computeTimelineSlots(events).map((slot) => [slot.key, slot]));
  for (const a of events) {
    // Keys are compared as text, which is enough to visit each pair once.
    for (const b of events.filter((other) => other.key > a.key)) {
      const [one, two] = [slots.get(a.key)!, slots.get(b.key)!];
      // The small tolerance absorbs rounding in sums of fractions such as 1/3.
      const isBeside = one.left + one.width <= two.left + 1e-9 || two.left + two.width <= one.left + 1e-9;
      const isApart = a.endSeconds <= b.startSeconds || b.endSeconds <= a.startSeconds;
      expect(isBeside || isApart, `${a.key} over ${b.key}`).toBe(true);
    }
  }
});

test('the gap knows an event by its times, a box by its own place', () => {
  const events = ['a 10:00-10:30', 'b 10:00-10:30'].map(event);
  const slots = computeTimelineSlots(events);
  expect(slots.map(({ key, isLast }) => [key, isLast])).toEqual([
    ['a', false],
    ['b', true],
  ]);
  // Both events have the same times, so the search by times stops at the first slot, even for b.
  expect(getSlot(slots, events[1]!)?.key).toBe('a');
  const timeline = { timelineLeft: 200, timelineWidth: 100, timelineHeight: 2400 };
  expect(getEventPlacement(events[1]!, timeline, slots[1])).toEqual({
    top: 1000,
    height: 50,
    left: 250,
    width: 50,
  });
});
