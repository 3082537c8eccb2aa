import { createElement, Fragment, type ReactElement, type ReactNode } from 'react';

export type TextParams = Readonly<Record<string, string | number>>;
export type Params = Readonly<Record<string, string | number | ReactElement>>;
/** Text and number values give a text; with an element among them, the result is a React node. */
export type Filled<P> = P extends TextParams | null | undefined ? string : ReactNode;

const PLACEHOLDER = /%\{(\w+)\}/;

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
    return typeof value === 'object' && value ? value : String(value ?? `%{${piece}}`);
  });
  return joinPieces(pieces) as Filled<P>;
}
