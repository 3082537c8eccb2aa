// What a campaign's text can say of each client.
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { readVariables, type TextVariable, TextVariableSet } from '#src/shared-ui/rich-text/textVariables.ts';

/**
 * The preview and the reserved length serve while the client is unknown; valueFor gives the real
 * value at sending.
 */
type Variable = TextVariable & { valueFor: (client: Client) => string };

export function variablesOf({ workspace: { name }, words }: Pick<Visit, 'workspace' | 'words'>) {
  const variable = (
    id: string,
    label: string,
    preview: string,
    reservedLength: number,
    valueFor: Variable['valueFor'],
  ): Variable => ({
    name: id,
    label: words.say(label),
    preview,
    reservedLength,
    valueFor,
    isAvailable: true,
  });
  // A first name is counted as 12 characters when a message is measured, whoever gets it. The
  // business name is known beforehand, so it reserves exactly its own length.
  return new TextVariableSet([
    variable('clientFirstName', 'Client’s first name', 'Emma', 12, ({ firstName }) => firstName),
    variable('clientLastName', 'Client’s last name', 'Hughes', 14, ({ lastName }) => lastName),
    variable('businessName', 'Business name', name, name.length, () => name),
  ]);
}

/**
 * Plain pieces stay as they are, and each variable becomes this client's value.
 */
export const textFor = (client: Client, text: string, variables: TextVariableSet<Variable>) =>
  readVariables(text, variables)
    .map((piece) => (typeof piece === 'string' ? piece : piece.valueFor(client)))
    .join('');
