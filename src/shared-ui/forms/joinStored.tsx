/*
 * Joins a person's changes with the newest stored record. `joinChanges` merges the versions and
 * lists the values it can't settle. For each of these, the form's registered fields supply a label
 * and readable words for both sides, the person is asked which stays, and a second join applies
 * the answers. Without clashes, nobody is asked.
 */
import { Children, isValidElement, type ReactNode } from 'react';
import { joinChanges } from '#src/core/values/joinChanges.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { askWhichStays } from '#src/shared-ui/clashes/askWhichStays.tsx';
import { __, n__ } from '#src/shared-ui/texts.ts';
import type { FieldWords, StoredValues } from './storedValues.ts';

interface Option {
  value?: unknown;
  label?: ReactNode;
}

/** The options among the children of a select. */
const optionsIn = (children: ReactNode): Option[] =>
  Children.toArray(children).flatMap((child) => {
    // Plain text between the options isn't an option.
    if (!isValidElement<{ value?: unknown; children?: ReactNode }>(child)) return [];
    const { value, children: inner } = child.props;
    // An element with neither a value nor plain text inside is taken for a wrapper, and its
    // children are searched. An option with only text uses that text as its value, as in HTML.
    return value === undefined && typeof inner !== 'string'
      ? optionsIn(inner)
      : [{ value: value ?? inner, label: inner }];
  });

/**
 * Options come first and are compared as text, so 2 and "2" both find the label of the option 2.
 * The number 0 is shown as "0", while null, undefined and an empty text become "Empty".
 */
function wordsOf(value: unknown, options: readonly Option[]): ReactNode {
  const option = options.find((one) => String(one.value) === String(value));
  if (option) return option.label;
  if (typeof value === 'boolean') return value ? __('On') : __('Off');
  if (value instanceof Object && 'name' in value) return String(value.name);
  if (value instanceof Object) {
    // For an object, the entries of all lists directly inside it count together: { ids: [1, 2],
    // groups: [3] } gives 3. If it also says that all are chosen, these entries are the
    // exceptions: "All except 3".
    const chosen = Array.isArray(value) ? value : Object.values(value).filter(Array.isArray).flat();
    if (('all' in value && value.all) || ('allSelected' in value && value.allSelected))
      return chosen.length ? __('All except %{count}', { count: chosen.length }) : __('All');
    return n__('%{count} entry', '%{count} entries', chosen.length);
  }
  return typeof value === 'string' || typeof value === 'number' ? String(value) || __('Empty') : __('Empty');
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  value instanceof Object && !Array.isArray(value);

/**
 * True for "items.0", but not for "items.0.price".
 */
const isEntry = (path: string) => /\.\d+$/.test(path);

/** The name of the innermost entry around a value: "Long hair" for "variants.1.price". */
function entryAround(path: string, values: unknown) {
  let name: unknown;
  let value = values;
  for (const part of path.split('.')) {
    value = value instanceof Object ? (value as Record<string, unknown>)[part] : undefined;
    // An inner entry replaces the outer one's name, even with undefined if it has no name itself.
    if (/^\d+$/.test(part) && isRecord(value)) name = value.name;
  }
  return name;
}

function labelWithin(entry: unknown, label: ReactNode): ReactNode {
  if (typeof entry !== 'string' || !entry) return label;
  return label ? (
    <>
      {entry}
      {DotCharacter}
      {label}
    </>
  ) : (
    entry
  );
}

type FieldTable = ReadonlyMap<string, FieldWords>;

/** Finds the field that shows a value, even if the value is only a part of the field's. */
function fieldAt(name: string, fields: FieldTable) {
  const parts = name.split('.');
  // From the longest name to the shortest: for "price.amount.0" also "price.amount" and "price".
  // The closest registered field wins.
  const names = parts.map((_, index) => parts.slice(0, parts.length - index).join('.'));
  return fields.get(names.find((one) => fields.has(one)) ?? '')?.() ?? {};
}

/**
 * `before` is the record that this person's changes are measured from, and `sent` has the values
 * of the form's earlier submits.
 */
interface Versions<Values> {
  before: Values;
  sent: readonly Values[];
  mine: Values;
  stored: Values;
  isWhole?: StoredValues<Values>['isWhole'];
}

/** The newest record with this person's changes applied; undefined if they went back to editing instead of choosing. */
export async function joinStored<Values>(
  versions: Versions<Values>,
  fields: FieldTable,
  describe?: StoredValues<Values>['describe'],
): Promise<Values | undefined> {
  const { joined, clashes } = joinChanges(versions);
  if (!clashes.length) return joined;
  const questions = clashes.map(({ name, mine, stored }) => {
    const { label, options, children } = fieldAt(name, fields);
    const choices = Array.isArray(options) ? (options as Option[]) : optionsIn(children);
    const tell = (value: unknown) => describe?.(name, value, versions.mine);
    // A missing list entry was removed, whereas any other missing value is just empty: "items.2"
    // reads "Removed", "title" reads "Empty".
    const isGone = (value: unknown) => value === undefined && isEntry(name);
    const say = (value: unknown) =>
      tell(value)?.words ?? (isGone(value) ? __('Removed') : wordsOf(value, choices));
    // If the clash is about a whole entry, one side may have removed it, so the name comes from
    // the first side that still has a record.
    const entry = isEntry(name) ? [mine, stored].find(isRecord)?.name : entryAround(name, versions.mine);
    return {
      name,
      label: tell(mine)?.label ?? tell(stored)?.label ?? labelWithin(entry, label),
      mine: say(mine),
      stored: say(stored),
    };
  });
  const taken = await askWhichStays(questions);
  // Joins the same versions again with the answers instead of patching the first result. Without
  // answers, the caller gets undefined and must not save.
  return taken && joinChanges({ ...versions, taken }).joined;
}
