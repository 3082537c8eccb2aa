import type { ReactNode } from 'react';
import { I18nProvider, isRTL } from 'react-aria/I18nProvider';
import { useClosestAttribute } from '#src/design-system/hooks/useClosestAttribute.ts';
import { useDirection } from '#src/design-system/hooks/useDirection.ts';

function localeReading(language: string, direction: 'ltr' | 'rtl'): string {
  if (isRTL(language) === (direction === 'rtl')) return language;
  return new Intl.Locale(language, { script: direction === 'rtl' ? 'Arab' : 'Latn' }).toString();
}

/**
 * Tells the accessibility kit the page's language and direction. By default it uses the browser's, and the arrow keys
 * would go the wrong way in a page with another language.
 */
export function PageLocaleProvider({ children }: { children: ReactNode }) {
  const { result: language } = useClosestAttribute({ attributeName: 'lang', defaultAttributeValue: '' });
  const { direction } = useDirection();
  return <I18nProvider locale={localeReading(language || 'en', direction)}>{children}</I18nProvider>;
}
PageLocaleProvider.displayName = 'Quorvel.DesignSystem.PageLocaleProvider';
