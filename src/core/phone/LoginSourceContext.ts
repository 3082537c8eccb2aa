import { createContext } from 'react';

/** The origin of a sign-in, stored by the sign-in pages. */
export const LoginSourceContext = createContext({ setLoginSource: (_source: string) => {} });
