import { type ObservedElement, useClosestAttribute } from '#src/design-system/hooks/useClosestAttribute.ts';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';

/** The theme in force at an element, or in the document without one. "auto" is told as what it stands for now. */
export function useTheme(element: ObservedElement = {}): { theme: string } {
  const { result } = useClosestAttribute({
    ...element,
    attributeName: 'data-theme',
    defaultAttributeValue: 'light',
  });
  const prefersDark = useMediaQuery('(prefers-color-scheme: dark)');
  return { theme: result === 'auto' ? (prefersDark ? 'dark' : 'light') : result };
}
