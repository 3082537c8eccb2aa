import type { ReactNode } from 'react';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { PromiseLoaderWithRetry } from '#src/shared-ui/loading/PromiseLoaderWithRetry.tsx';

const readBusiness = () => Promise.all([providerApi.readProvider(), readLocationList(), readEmployeeList()]);

/** For the gallery, which works without signing in: loads the business's data that every other page already has. */
export const WithBusiness = ({ children }: { children: ReactNode }) => (
  <PromiseLoaderWithRetry loadPromise={readBusiness}>{children}</PromiseLoaderWithRetry>
);
