import type { AnyVariables, TypedDocumentNode } from '@urql/core';
import { useCallback } from 'react';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { __ } from '#src/engagement/texts.ts';
import {
  onboardingShared_completeGuide,
  onboardingShared_completeGuideChecklistItemByType,
  onboardingShared_skipGuide,
  onboardingShared_startGuide,
} from './guides.graphql.ts';

/** A failure is told here, and passed on. */
function useGuideWrite<Data, Variables extends AnyVariables & { input: unknown }>(
  document: TypedDocumentNode<Data, Variables>,
  failed: () => string,
) {
  const [, send] = useGatewayMutation(document);
  return useCallback(
    async (input: Variables['input']) => {
      const { data, error } = await send({ input } as Variables);
      if (!error) return data;
      reportAndToastError(error, failed(), { area: 'onboarding-guides' });
      throw error;
    },
    [send, failed],
  );
}

const ITEM_FAILED = () => __('Failed to complete checklist item');
const START_FAILED = () => __('Failed to start guide');
const SKIP_FAILED = () => __('Failed to skip guide');
const COMPLETE_FAILED = () => __('Failed to complete guide');

export const useCompleteChecklistItem = () => ({
  completeChecklistItem: useGuideWrite(onboardingShared_completeGuideChecklistItemByType, ITEM_FAILED),
});
export const useStartGuide = () => useGuideWrite(onboardingShared_startGuide, START_FAILED);
export const useSkipGuide = () => useGuideWrite(onboardingShared_skipGuide, SKIP_FAILED);
export const useCompleteGuide = () => useGuideWrite(onboardingShared_completeGuide, COMPLETE_FAILED);
