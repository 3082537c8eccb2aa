import { createElement, Fragment, type ReactElement, type ReactNode } from 'react';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { phoneInSentence } from '#src/localisation/phones/phoneInSentence.ts';
import { suitValues } from './suitValues.ts';

export type TextParams = Readonly<Record<string, string | number>>;
export type Params = Readonly<Record<string, string | number | ReactElement>>;
/** Text and number values give a text; with an element among them, the result is a React node. */
export type Filled<P> = P extends TextParams | null | undefined ? string : ReactNode;

const PLACEHOLDER = /%\{(\w+)\}/;

// "Sale #1234" and "Awards of 2026" have no separators, unlike "Top 12 of 1,399".
const NAMES_NOT_COUNTS: readonly string[] = ['number', 'year'];
const inWords = (name: string, value: string | number) =>
  typeof value === 'number' && !NAMES_NOT_COUNTS.includes(name)
    ? formatNumber(value)
    : phoneInSentence(String(value), getCurrentLanguage());

export function joinPieces(pieces: ReactNode[]): ReactNode {
  return pieces.every((piece) => typeof piece === 'string')
    ? pieces.join('')
    : createElement(Fragment, null, ...pieces);
}

/** After "20 Min." or "Blum & Co.", the sentence needs no full stop of its own. */
const withoutSecondStop = (text: string, before: unknown) =>
  typeof before === 'string' && before.endsWith('.') && /^\.(?!\.)/.test(text) ? text.slice(1) : text;

export const suitParams = (text: string, params: Params | null | undefined) =>
  suitValues(text, getCurrentLanguage(), (name) => params?.[name]);

/** Replaces each "%{name}" with its value. A name without a value stays as it is. */
export function fillPlaceholders<P extends Params | null | undefined>(text: string, params: P): Filled<P> {
  if (!params) return text as Filled<P>;
  const valueOf = (name: string) => {
    const value = Object.hasOwn(params, name) ? params[name] : undefined;
    return typeof value === 'object' && value ? value : inWords(name, value ?? `%{${name}}`);
  };
  const parts = suitParams(text, params).split(PLACEHOLDER);
  const pieces = parts.map((part, index) =>
    index % 2 ? valueOf(part) : withoutSecondStop(part, index && valueOf(parts[index - 1]!)),
  );
  return joinPieces(pieces) as Filled<P>;
}
