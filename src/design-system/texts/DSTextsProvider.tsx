import { createContext, type ReactNode, use, useMemo } from 'react';
import { createDefaultTexts } from './createDefaultTexts.tsx';

type AllTexts = ReturnType<typeof createDefaultTexts>;
/** A whole record: nothing is filled in for what is missing, but for the pagination's texts, which are optional. */
export type DSTexts = Omit<AllTexts, 'Pagination'> & { Pagination?: Partial<AllTexts['Pagination']> };

const DSTextsContext = createContext<DSTexts | null>(null);
DSTextsContext.displayName = 'Quorvel.DesignSystem.DSTextsContext';

/** The words of the design system's own parts. */
export const useDSTexts = () => use(DSTextsContext) ?? createDefaultTexts();

export function DSTextsProvider({ translations, children }: { translations?: DSTexts; children: ReactNode }) {
  const texts = useMemo(() => translations ?? createDefaultTexts(), [translations]);
  return <DSTextsContext value={texts}>{children}</DSTextsContext>;
}
DSTextsProvider.displayName = 'Quorvel.DesignSystem.DSTextsProvider';
