interface Writing {
  at: number;
  /** The read that it was joined with. */
  read: string | undefined;
}

/** Knows whether what somebody has read has changed since. */
export class Revisions {
  /** Goes on from the clock, so that a read from before a restart counts as outdated. */
  #turn = Date.now();
  readonly #begunAt = this.#turn;
  #writings = new Map<string, Writing>();

  /** Names a read. No two have the same. */
  nameRead = () => `@${++this.#turn}`;

  noteWrite(table: string, id: string, read: string | undefined) {
    const writing = { at: ++this.#turn, read };
    for (const source of [table, `${table}:${id}`]) this.#writings.set(source, writing);
  }

  /**
   * `read` is what the answers named in `x-made-from`. One save may consist of several writes, which don't stand in
   * each other's way.
   */
  isOutdated(read: string): boolean {
    const parts = read.split(' ').map(decodeURIComponent);
    const isName = (part: string) => part.startsWith('@');
    const readAt = Math.min(...parts.filter(isName).map((name) => Number(name.slice(1))));
    return (
      readAt < this.#begunAt ||
      parts.some((source) => {
        const writing = this.#writings.get(source);
        return writing !== undefined && writing.at > readAt && writing.read !== read;
      })
    );
  }
}
