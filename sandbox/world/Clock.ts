/** The world's time. It runs on from wherever it was set. */
export class Clock {
  #ahead = 0;

  get milliseconds() {
    return Date.now() + this.#ahead;
  }

  now() {
    return Temporal.Instant.fromEpochMilliseconds(this.milliseconds);
  }

  set(at: Temporal.Instant) {
    this.#ahead = at.epochMilliseconds - Date.now();
  }

  advance(by: Temporal.Duration) {
    this.#ahead += by.total({ unit: 'milliseconds', relativeTo: this.now().toZonedDateTimeISO('UTC') });
  }
}
