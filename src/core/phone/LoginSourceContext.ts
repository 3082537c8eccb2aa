import { createContext } from 'react';

/** Where a sign-in came from. The sign-in pages keep it. */
export const LoginSourceContext = createContext({ setLoginSource: (_source: string) => {} });
