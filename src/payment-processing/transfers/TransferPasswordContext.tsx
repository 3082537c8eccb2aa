import { createContext, type ReactNode, use, useEffect, useMemo, useRef } from 'react';

interface TransferPassword {
  getPassword: () => string | null;
  setPassword: (password: string) => void;
  clearPassword: () => void;
}

const TransferPasswordContext = createContext<TransferPassword>({
  getPassword: () => null,
  setPassword: () => {},
  clearPassword: () => {},
});

export const useTransferPassword = () => use(TransferPasswordContext);

/** Keeps the password of one transfer out of view state, storage and the address. It goes when the provider does. */
export function TransferPasswordProvider({ children }: { children: ReactNode }) {
  const password = useRef<string>(null);
  const access = useMemo(
    () => ({
      getPassword: () => password.current,
      setPassword: (typed: string) => void (password.current = typed || null),
      clearPassword: () => void (password.current = null),
    }),
    [],
  );
  useEffect(() => access.clearPassword, [access]);
  return <TransferPasswordContext value={access}>{children}</TransferPasswordContext>;
}
