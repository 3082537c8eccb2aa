/*
 * Holds a few application-wide flags in a reducer and shares them through two contexts, one for
 * reading and one for changing, so that a component that only dispatches doesn't render again with
 * each change. An action names one flag and its new value. It comes from a component or, through
 * an object on `window`, from a script in the page, and both take the same path through the
 * reducer.
 */
import { createContext, type ReactNode, use, useEffect, useReducer } from 'react';
import { IconGradients } from '#src/design-icons/IconGradients.tsx';
import { PageLocaleProvider } from './PageLocaleProvider.tsx';

const DEFAULTS = {
  /** Whether the application runs in the phone app. */
  mobile: false,
  'modal/shouldCloseOnInteractOutside': true,
  'modal/disableFocusManagement': false,
};

type DSConfig = typeof DEFAULTS;
interface ConfigAction {
  type: keyof DSConfig;
  value: boolean;
}

declare global {
  interface Window {
    /** For third-party scripts in the page, such as the support chat. */
    __QUORVEL_GLOBAL_CONFIG_HOOK__?: {
      SUPER_SECRET_DO_NOT_USE_OR_YOU_WILL_BE_FIRED_EXTERNAL_DS_CONFIG?: {
        dispatch: (action: ConfigAction) => void;
      };
    };
  }
}

const ConfigContext = createContext(DEFAULTS);
ConfigContext.displayName = 'Quorvel.DesignSystem.DSConfigProvider.Context';

/**
 * Without a provider, dispatching has no effect: this default just returns the action.
 */
const DispatchContext = createContext<(action: ConfigAction) => void>((action) => action);
DispatchContext.displayName = 'Quorvel.DesignSystem.DSConfigDispatch.Context';

export const useDSConfig = () => use(ConfigContext);
export const useDSConfigDispatch = () => use(DispatchContext);

export function useModalConfig() {
  const config = useDSConfig();
  return {
    shouldCloseOnInteractOutside: config['modal/shouldCloseOnInteractOutside'],
    disableFocusManagement: config['modal/disableFocusManagement'],
  };
}

const withChange = (config: DSConfig, { type, value }: ConfigAction) => ({ ...config, [type]: value });

/** Wraps the application once, and adds what the components need once per page. */
export function DSConfigProvider({ mobile, children }: { mobile: boolean; children: ReactNode }) {
  // `mobile` counts only on the first render, because a reducer ignores its initial state
  // afterwards.
  const [config, dispatch] = useReducer(withChange, { ...DEFAULTS, mobile });

  // React keeps `dispatch` the same for the component's lifetime, so publishing it once is enough.
  // The page has one such property: a second provider would replace it, and unmounting either
  // would delete it.
  useEffect(() => {
    window.__QUORVEL_GLOBAL_CONFIG_HOOK__ = {
      SUPER_SECRET_DO_NOT_USE_OR_YOU_WILL_BE_FIRED_EXTERNAL_DS_CONFIG: { dispatch },
    };
    return () => {
      delete window.__QUORVEL_GLOBAL_CONFIG_HOOK__;
    };
  }, []);

  return (
    <DispatchContext value={dispatch}>
      <ConfigContext value={config}>
        <PageLocaleProvider>
          <IconGradients />
          {children}
        </PageLocaleProvider>
      </ConfigContext>
    </DispatchContext>
  );
}
DSConfigProvider.displayName = 'Quorvel.DesignSystem.DSConfigProvider';
