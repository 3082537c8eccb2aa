import { createContext, use, useEffect, useRef, type ReactNode } from 'react';
import { serviceAddOnsStore } from '#src/catalog/shared/serviceAddOnsStore.ts';

const ServiceAddonsContext = createContext<typeof serviceAddOnsStore | null>(null);

export function ServiceAddonsProvider({ children }: { children: ReactNode }) {
  const hasAsked = useRef(false);
  useEffect(() => {
    if (hasAsked.current) return;
    hasAsked.current = true;
    // The store shows the failure.
    serviceAddOnsStore.fetch().catch(() => {});
  }, []);
  return <ServiceAddonsContext value={serviceAddOnsStore}>{children}</ServiceAddonsContext>;
}

export function useServiceAddonsContext() {
  const addOns = use(ServiceAddonsContext);
  if (!addOns) throw new Error('useServiceAddonsContext must be used within a ServiceAddonsProvider');
  return addOns;
}
