import { createElement, type ReactNode } from 'react';
import { isSafeLink } from './isSafeLink.ts';
import { fillPlaceholders, joinPieces, type Params, suitParams } from './placeholders.ts';

type Attributes = Readonly<Record<string, string>>;
export type Renderers = Readonly<Record<string, (content: ReactNode, attributes: Attributes) => ReactNode>>;

// Name, attributes, content: <br/> or <a href="%{link}">content</a>.
const TAG = /<([\w-]+)((?:\s+[\w-]+="[^"]*")*)\s*(?:\/>|>(.*?)<\/\1>)/gs;
const ATTRIBUTE = /([\w-]+)="([^"]*)"/g;

const BASIC_ELEMENTS = new Set(['b', 'br', 'em', 'i', 'li', 'ol', 'p', 'small', 'strong', 'u', 'ul']);

function readAttributes(source: string, params: Params | null | undefined): Attributes {
  const attributes: Record<string, string> = {};
  for (const [, name = '', text = ''] of source.matchAll(ATTRIBUTE)) {
    const value = fillPlaceholders(text, params);
    const key = name.toLowerCase();
    if (typeof value === 'string' && (key !== 'href' || isSafeLink(value))) attributes[key] = value;
  }
  return attributes;
}

/** Splits a text into text and tags before the values are inserted, so that a value never becomes markup. */
export function renderMarkup(markup: string, params?: Params | null, renderers: Renderers = {}): ReactNode {
  // A tag may stand between a value and the word that depends on it.
  const text = suitParams(markup, params);
  const pieces: ReactNode[] = [];
  let end = 0;
  for (const match of text.matchAll(TAG)) {
    const [whole, name = '', attributes = '', inner] = match;
    const content = inner === undefined ? null : renderMarkup(inner, params, renderers);
    pieces.push(fillPlaceholders(text.slice(end, match.index), params));
    if (Object.hasOwn(renderers, name)) {
      pieces.push(renderers[name]!(content, readAttributes(attributes, params)));
    } else pieces.push(BASIC_ELEMENTS.has(name) ? createElement(name, null, content) : content);
    end = match.index + whole.length;
  }
  pieces.push(fillPlaceholders(text.slice(end), params));
  return joinPieces(pieces);
}
