import { onceWritten } from './footprint.ts';

interface Alarm {
  at: number;
  ring: () => void;
}

/** The world's time. It continues from the time that was last set. */
export class Clock {
  #machine = () => Date.now();
  #ahead = 0;
  #alarms: Alarm[] = [];
  #timer: NodeJS.Timeout | undefined;
  #isStopped = false;
  readonly #alone: (ring: () => void) => void;

  /** `alone` lets an alarm ring so that a failure keeps no other from ringing. */
  constructor(alone: (ring: () => void) => void) {
    this.#alone = alone;
  }

  /** How far it is ahead of the machine's. */
  get ahead() {
    return this.#ahead;
  }

  get milliseconds() {
    return this.#machine() + this.#ahead;
  }

  now() {
    return Temporal.Instant.fromEpochMilliseconds(this.milliseconds);
  }

  set(at: Temporal.Instant) {
    this.#ahead = at.epochMilliseconds - this.#machine();
    this.#ringDue();
  }

  advance(by: Temporal.Duration) {
    this.#ahead += by.total({ unit: 'milliseconds', relativeTo: this.now().toZonedDateTimeISO('UTC') });
    this.#ringDue();
  }

  /** From now on it only moves when somebody sets it, so that a slow machine changes nothing. */
  standStill() {
    const at = Date.now();
    this.#machine = () => at;
  }

  /** Rings once so much of the world's time has passed, by waiting or because the clock was moved. */
  after(milliseconds: number, ring: () => void) {
    const alarm = { at: this.milliseconds + milliseconds, ring };
    onceWritten(() => this.#set(alarm));
  }

  #set(alarm: Alarm) {
    if (this.#isStopped) return;
    this.#alarms.push(alarm);
    this.#alarms.sort((a, b) => a.at - b.at);
    this.#wind();
  }

  /** Nothing rings any more: a timer would keep its whole world in memory, and at work. */
  stop() {
    this.#isStopped = true;
    this.#alarms = [];
    clearTimeout(this.#timer);
  }

  #ringDue() {
    while (this.#alarms[0] && this.#alarms[0].at <= this.milliseconds)
      this.#alone(this.#alarms.shift()!.ring);
    this.#wind();
  }

  #wind() {
    clearTimeout(this.#timer);
    const [next] = this.#alarms;
    if (next)
      this.#timer = setTimeout(
        () => this.#ringDue(),
        Math.min(Math.max(next.at - this.milliseconds, 0), 60_000),
      ).unref();
  }
}
