import { useState } from 'react';
import { useClientLayoutEffect } from './useClientLayoutEffect.ts';

interface DocumentLanguageOptions {
  /** If set, this language is returned. */
  languageId?: string | null;
  element?: Element | null;
}

/** The language of an element's own `lang` attribute, or else that of the document's root. */
export function useDocumentLanguage({ languageId = null, element }: DocumentLanguageOptions = {}) {
  const [language, setLanguage] = useState(languageId);
  useClientLayoutEffect(() => {
    setLanguage(languageId ?? ((element ?? document.documentElement).getAttribute('lang') || null));
  }, [languageId, element]);
  return { language };
}
