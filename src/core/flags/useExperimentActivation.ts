import { useEffect } from 'react';
import { __ } from '#src/core/texts.ts';
import { setLocalFlagOverride } from './localFlagOverride.ts';

interface Experiment {
  description: string;
  /** The flags to turn on, or the state for each of them. */
  features: string | readonly string[] | Readonly<Record<string, boolean>>;
  /** The page on which the application restarts. */
  path?: string;
}

const EXPERIMENTS: Readonly<Record<string, Experiment>> = {
  'test-languages': {
    description: 'Enable UI selection of unpublished/test languages',
    features: 'B2B_TEST_LANGUAGES_ENABLED',
    path: '/users/sign-in',
  },
};

function statesOf(features: Experiment['features']): [string, boolean][] {
  if (typeof features === 'string') return [[features, true]];
  if (Array.isArray(features)) return features.map((name) => [name, true]);
  return Object.entries(features);
}

function findExperiment(name: string | undefined) {
  return name && Object.hasOwn(EXPERIMENTS, name) ? EXPERIMENTS[name] : undefined;
}

/** Forces an experiment's flags on this device and restarts the application. Returns a message if it can't. */
export function useExperimentActivation(name: string | undefined): string | null {
  const experiment = findExperiment(name);
  useEffect(() => {
    if (!experiment) return;
    for (const [flag, isOn] of statesOf(experiment.features)) setLocalFlagOverride(flag, isOn);
    window.location.assign(experiment.path ?? '/');
  }, [experiment]);

  if (experiment) return null;
  return name ? __('Experiment not found: %{name}', { name }) : __('No experiment specified');
}
