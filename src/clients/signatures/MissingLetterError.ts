/** None of the signature fonts has this character. */
export class MissingLetterError extends Error {
  readonly letter: string;

  constructor(letter: string) {
    super('SVG text to path conversion failed');
    this.letter = letter;
  }
}
