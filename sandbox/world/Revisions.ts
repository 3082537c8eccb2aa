interface Writing {
  at: number;
  /** The read that it was joined with. */
  read: string | undefined;
}

/** Knows what has changed since somebody has read it. */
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
   * The tables of a read in which somebody else has saved since. `read` is what the answers named in `x-made-from`. One
   * save may consist of several writes, which don't stand in each other's way.
   */
  changedSince(read: string): ReadonlySet<string> {
    const parts = read.split(' ').map(decodeURIComponent);
    const isName = (part: string) => part.startsWith('@');
    const readAt = Math.min(...parts.filter(isName).map((name) => Number(name.slice(1))));
    const hasChanged = (source: string) => {
      const writing = this.#writings.get(source);
      return (
        readAt < this.#begunAt || (writing !== undefined && writing.at > readAt && writing.read !== read)
      );
    };
    return new Set(
      parts.filter((part) => !isName(part) && hasChanged(part)).map((source) => source.split(':')[0]!),
    );
  }
}
