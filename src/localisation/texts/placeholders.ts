import { createElement, Fragment, type ReactElement, type ReactNode } from 'react';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

export type TextParams = Readonly<Record<string, string | number>>;
export type Params = Readonly<Record<string, string | number | ReactElement>>;
/** Text and number values give a text; with an element among them, the result is a React node. */
export type Filled<P> = P extends TextParams | null | undefined ? string : ReactNode;

const PLACEHOLDER = /%\{(\w+)\}/;

// "Sale #1234" and "Awards of 2026" have no separators, unlike "Top 12 of 1,399".
const NAMES_NOT_COUNTS: readonly string[] = ['number', 'year'];
const inWords = (name: string, value: string | number) =>
  typeof value === 'number' && !NAMES_NOT_COUNTS.includes(name) ? formatNumber(value) : String(value);

export function joinPieces(pieces: ReactNode[]): ReactNode {
  return pieces.every((piece) => typeof piece === 'string')
    ? pieces.join('')
    : createElement(Fragment, null, ...pieces);
}

/** Replaces each "%{name}" with its value. A name without a value stays as it is. */
export function fillPlaceholders<P extends Params | null | undefined>(text: string, params: P): Filled<P> {
  if (!params) return text as Filled<P>;
  const pieces = text.split(PLACEHOLDER).map((piece, index) => {
    if (index % 2 === 0) return piece;
    const value = Object.hasOwn(params, piece) ? params[piece] : undefined;
    return typeof value === 'object' && value ? value : inWords(piece, value ?? `%{${piece}}`);
  });
  return joinPieces(pieces) as Filled<P>;
}
