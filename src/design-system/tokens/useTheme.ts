import { type ObservedElement, useClosestAttribute } from '#src/design-system/hooks/useClosestAttribute.ts';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';

/** The current theme at an element, or by default of the document. "auto" is resolved to the theme that applies now. */
export function useTheme(element: ObservedElement = {}): { theme: string } {
  const { result } = useClosestAttribute({
    ...element,
    attributeName: 'data-theme',
    defaultAttributeValue: 'light',
  });
  const prefersDark = useMediaQuery('(prefers-color-scheme: dark)');
  return { theme: result === 'auto' ? (prefersDark ? 'dark' : 'light') : result };
}
