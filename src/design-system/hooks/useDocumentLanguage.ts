import { useState } from 'react';
import { useClientLayoutEffect } from './useClientLayoutEffect.ts';

interface DocumentLanguageOptions {
  /** Given, it is the answer. */
  languageId?: string | null;
  element?: Element | null;
}

/** The language that an element's own `lang` names, the document root's without one. */
export function useDocumentLanguage({ languageId = null, element }: DocumentLanguageOptions = {}) {
  const [language, setLanguage] = useState(languageId);
  useClientLayoutEffect(() => {
    setLanguage(languageId ?? ((element ?? document.documentElement).getAttribute('lang') || null));
  }, [languageId, element]);
  return { language };
}
