import { type RefObject, useState } from 'react';
import { useClientLayoutEffect } from './useClientLayoutEffect.ts';

export interface ObservedElement {
  /** By default, and while the ref is empty, the document's root is used. */
  elementRef?: RefObject<Element | null> | null;
  /** Whether to follow later changes on the document's root. */
  observe?: boolean;
}

interface ClosestAttributeOptions extends ObservedElement {
  attributeName: string;
  defaultAttributeValue: string;
}

/** The value of an attribute on the nearest element that has it, and that element. */
export function useClosestAttribute({
  elementRef,
  attributeName,
  defaultAttributeValue,
  observe = true,
}: ClosestAttributeOptions) {
  const read = (start: Element | null | undefined) => {
    const target = start?.closest(`[${attributeName}]`) ?? null;
    return { target, result: target?.getAttribute(attributeName) ?? defaultAttributeValue };
  };
  // The root's value is nearly always correct, which saves a second render.
  const [closest, setClosest] = useState(() => read(globalThis.document?.documentElement));

  useClientLayoutEffect(() => {
    const root = (elementRef?.current?.ownerDocument ?? document).documentElement;
    const update = () =>
      setClosest((before) => {
        const now = read(elementRef?.current ?? root);
        return now.target === before.target && now.result === before.result ? before : now;
      });
    update();
    if (!observe) return undefined;
    const observer = new MutationObserver(update);
    observer.observe(root, { attributes: true, attributeFilter: [attributeName] });
    return () => observer.disconnect();
  }, [elementRef, attributeName, defaultAttributeValue, observe]);

  return closest;
}
