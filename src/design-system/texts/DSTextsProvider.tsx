import { createContext, type ReactNode, use, useMemo } from 'react';
import { createDefaultTexts } from './createDefaultTexts.tsx';

type AllTexts = ReturnType<typeof createDefaultTexts>;
/** All texts are required, because missing ones have no default; only those of the pagination are optional. */
type DSTexts = Omit<AllTexts, 'Pagination'> & { Pagination?: Partial<AllTexts['Pagination']> };

const DSTextsContext = createContext<DSTexts | null>(null);
DSTextsContext.displayName = 'Quorvel.DesignSystem.DSTextsContext';

/** The texts of the design system's own components. */
export const useDSTexts = () => use(DSTextsContext) ?? createDefaultTexts();

export function DSTextsProvider({ translations, children }: { translations?: DSTexts; children: ReactNode }) {
  const texts = useMemo(() => translations ?? createDefaultTexts(), [translations]);
  return <DSTextsContext value={texts}>{children}</DSTextsContext>;
}
DSTextsProvider.displayName = 'Quorvel.DesignSystem.DSTextsProvider';
