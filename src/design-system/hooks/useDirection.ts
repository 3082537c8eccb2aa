import { type ObservedElement, useClosestAttribute } from './useClosestAttribute.ts';

/** The reading direction at an element, or at the document's root. */
export function useDirection({ elementRef, observe }: ObservedElement = {}): { direction: 'ltr' | 'rtl' } {
  const { result, target } = useClosestAttribute({
    elementRef,
    observe,
    attributeName: 'dir',
    defaultAttributeValue: 'ltr',
  });
  const direction = target && !result ? getComputedStyle(target).direction : result;
  return { direction: direction === 'rtl' ? 'rtl' : 'ltr' };
}
