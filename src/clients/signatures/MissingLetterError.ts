/** None of the signature fonts can draw it. */
export class MissingLetterError extends Error {
  readonly letter: string;

  constructor(letter: string) {
    super('SVG text to path conversion failed');
    this.letter = letter;
  }
}
