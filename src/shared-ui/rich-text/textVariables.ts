/** Something about the client or the salon that a text can hold: each client reads their own. */
export interface TextVariable {
  name: string;
  label: string;
  /** An example. */
  preview: string;
  isAvailable: boolean;
  /** For so many characters it counts until it is filled in. */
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

/** The text in pieces. A variable is its name between hyphens, and every hyphen may be the first of one. */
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

/** As a client may read it. */
export const fillVariablePreviews = (text: string | null | undefined, variables: Known<TextVariable>) =>
  replaceVariables(text, variables, ({ preview }) => preview);

/** As long as it may become. */
export const reserveVariableLength = (text: string | null | undefined, variables: Known<TextVariable>) =>
  replaceVariables(text, variables, ({ reservedLength }) => '.'.repeat(reservedLength));

const variablesIn = (text: string, variables: Known<TextVariable>) =>
  readVariables(text, variables).filter((piece) => typeof piece !== 'string');

export const containsVariable = (text: string, variables: Known<TextVariable>) =>
  variablesIn(text, variables).length > 0;

export const hasUnavailableVariable = (text: string, variables: Known<TextVariable>) =>
  variablesIn(text, variables).some(({ isAvailable }) => !isAvailable);
