import { useEffect } from 'react';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

function useStoredFlag(flag: string, key: string) {
  const isOn = useFlag(flag);
  useEffect(() => void safeLocalStorage.set(key, String(isOn)), [key, isOn]);
}

/** Monitoring starts before the flags are known, so it uses those of the last visit. */
export function MonitoringFlagSync() {
  useStoredFlag('RUM_ALWAYS_ENABLED', STORAGE_KEYS.rumAlwaysEnabled);
  useStoredFlag('DD_LOGS_MAX_SAMPLE_RATE', STORAGE_KEYS.ddLogsMaxSampleRate);
  useStoredFlag('DD_LOGS_ENABLED', STORAGE_KEYS.ddLogsEnabled);
  return null;
}
