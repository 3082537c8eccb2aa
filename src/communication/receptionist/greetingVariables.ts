/*
 * Builds the variables that a greeting can hold, each with a label and a sample preview.
 * `greetingVariables` looks up each wire name in `TEXTS` and passes the set through
 * `withAgentNameVariable`, which puts in the receptionist's own name if there is one.
 * `defaultGreeting` writes the same names between hyphens, the form in which previews are filled
 * in.
 */
import { __ } from '#src/communication/texts.ts';
import { GREETING_VARIABLE_NAMES, type GreetingVariableName } from '#src/communication/wire.ts';
import { type TextVariable, TextVariableSet } from '#src/shared-ui/rich-text/textVariables.ts';

const TEXTS: Record<GreetingVariableName, readonly [label: () => string, preview: string]> = {
  locationName: [() => __('Location Name'), 'Downtown Branch'],
  providerName: [() => __('Provider Name'), 'Acme Salon'],
  clientFirstName: [() => __('Client First Name'), 'Jane'],
  clientLastName: [() => __('Client Last Name'), 'Smith'],
  agentName: [() => __('Agent Name'), 'DI Vezavoriz'],
};

/**
 * `Object.hasOwn` keeps inherited names such as "toString" out, which `in` would accept.
 */
const isKnown = (name: string): name is GreetingVariableName => Object.hasOwn(TEXTS, name);

export const getGreetingVariableLabel = (name: string, fallback: string) =>
  isKnown(name) ? TEXTS[name][0]() : fallback;
export const getGreetingVariablePreview = (name: string, fallback: string) =>
  isKnown(name) ? TEXTS[name][1] : fallback;

/** Gives the variable for the receptionist's name that name as its label. */
export function withAgentNameVariable(
  variables: TextVariableSet,
  agentName: string | null | undefined,
): TextVariableSet {
  // A name of mere blanks counts as none, so "  " leaves the general label and preview in place.
  const name = agentName?.trim();
  if (!name || !variables.getByName('agentName')) return variables;
  // Builds a new set with a changed copy of one entry; the set that was passed in stays as it was.
  return new TextVariableSet(
    variables.all.map((variable) =>
      variable.name === 'agentName' ? { ...variable, label: name, preview: name } : variable,
    ),
  );
}

/** The variables that a greeting can use. */
export const greetingVariables = (agentName?: string) =>
  withAgentNameVariable(
    new TextVariableSet(
      GREETING_VARIABLE_NAMES.map((name): TextVariable => ({
        name,
        label: getGreetingVariableLabel(name, name),
        preview: getGreetingVariablePreview(name, ''),
        isAvailable: true,
        reservedLength: 0,
      })),
    ),
    agentName,
  );

/**
 * Filled in two stages: `%{agentName}` is replaced at once by the marker "-agentName-", which
 * stays in the text until the variables are filled in. A translation can thus move the variables
 * freely.
 */
export const defaultGreeting = () =>
  __('Hello %{clientName}, I’m %{agentName} at %{businessName}. How can I help?', {
    clientName: '-clientFirstName-',
    agentName: '-agentName-',
    businessName: '-providerName-',
  });
