/** A detail of the client or the salon that a text can contain. Each client sees their own. */
export interface TextVariable {
  name: string;
  label: string;
  /** An example value. */
  preview: string;
  isAvailable: boolean;
  /** The number of characters to count for it, as its real value isn't known yet. */
  reservedLength: number;
}

export class TextVariableSet<Variable extends Pick<TextVariable, 'name' | 'isAvailable'> = TextVariable> {
  readonly all: readonly Variable[];
  readonly #byName: ReadonlyMap<string, Variable>;
  #available: readonly Variable[] | undefined;

  constructor(variables: readonly Variable[]) {
    this.all = variables;
    this.#byName = new Map(variables.map((variable) => [variable.name, variable]));
  }

  get available() {
    return (this.#available ??= this.all.filter(({ isAvailable }) => isAvailable));
  }

  getByName = (name: string) => this.#byName.get(name);
}

export const EMPTY_TEXT_VARIABLE_SET = new TextVariableSet<TextVariable>([]);

export const variableToken = (name: string) => `-${name}-`;

type Known<Variable extends Pick<TextVariable, 'name' | 'isAvailable'>> = Pick<
  TextVariableSet<Variable>,
  'getByName'
>;

/** Splits the text at its variables. A variable is its name between hyphens, and any hyphen may start one. */
export function readVariables<Variable extends Pick<TextVariable, 'name' | 'isAvailable'>>(
  text: string,
  { getByName }: Known<Variable>,
): (string | Variable)[] {
  const token = /-([A-Za-z0-9.]+)(?=-)/g;
  const pieces: (string | Variable)[] = [];
  let read = 0;
  for (let found = token.exec(text); found; found = token.exec(text)) {
    const variable = getByName(found[1]!);
    if (!variable) continue;
    if (found.index > read) pieces.push(text.slice(read, found.index));
    pieces.push(variable);
    read = token.lastIndex + 1;
    token.lastIndex = read;
  }
  if (read < text.length) pieces.push(text.slice(read));
  return pieces;
}

const replaceVariables = <Variable extends Pick<TextVariable, 'name' | 'isAvailable'>>(
  text: string | null | undefined,
  variables: Known<Variable>,
  valueOf: (variable: Variable) => string,
) =>
  readVariables(text ?? '', variables)
    .map((piece) => (typeof piece === 'string' ? piece : valueOf(piece)))
    .join('');

/** The text with example values, as a client may see it. */
export const fillVariablePreviews = (text: string | null | undefined, variables: Known<TextVariable>) =>
  replaceVariables(text, variables, ({ preview }) => preview);

/** The text at its greatest possible length. */
export const reserveVariableLength = (text: string | null | undefined, variables: Known<TextVariable>) =>
  replaceVariables(text, variables, ({ reservedLength }) => '.'.repeat(reservedLength));

const variablesIn = (text: string, variables: Known<TextVariable>) =>
  readVariables(text, variables).filter((piece) => typeof piece !== 'string');

export const containsVariable = (text: string, variables: Known<TextVariable>) =>
  variablesIn(text, variables).length > 0;

export const hasUnavailableVariable = (text: string, variables: Known<TextVariable>) =>
  variablesIn(text, variables).some(({ isAvailable }) => !isAvailable);
