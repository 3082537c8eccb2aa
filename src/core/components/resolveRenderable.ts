/*
 * Lets a value be either finished content or a function that makes it: a function is called with
 * the given arguments, anything else is returned as it is.
 */
import type { ReactNode } from 'react';

export type Renderable<Args extends unknown[]> = ReactNode | ((...args: Args) => ReactNode);

export const resolveRenderable = <Args extends unknown[]>(
  value: Renderable<Args>,
  ...args: Args
): ReactNode => (typeof value === 'function' ? value(...args) : value);
