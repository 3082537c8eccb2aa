/*
 * Holds a form's answers, errors and dirty flag in a store outside React state. The starting
 * values come from the questions and the phone prefix of the country, which is kept on the store
 * itself for its users.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { createStore } from 'zustand';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { getPhonePrefix } from '#src/localisation/phones/phoneCountries.ts';
import { questionInitialValues, questionsOf } from './answerRules.ts';
import type { FormSection } from './formQuestions.ts';
import type { FormValues } from './formRequests.ts';

interface AnswersState {
  values: FormValues;
  errors: Record<string, string | undefined>;
  isDirty: boolean;
}

function createAnswers(sections: readonly FormSection[], country: string | undefined) {
  const values = questionInitialValues(questionsOf(sections), getPhonePrefix(country ?? ''));
  return Object.assign(
    createStore<AnswersState>(() => ({ values, errors: {}, isDirty: false })),
    { country },
  );
}

export type AnswersStore = ReturnType<typeof createAnswers>;

/** The answers entered so far. Each field subscribes only to its own, so typing stays fast in a long form. */
export function useAnswers(sections: readonly FormSection[], country?: string): AnswersStore {
  const own = useSelector(providerSelectors.getProviderCountryCode);
  // The initialiser runs on the first render alone, so sections or a country that change later
  // neither rebuild the store nor discard what was entered.
  return useState(() => createAnswers(sections, country ?? own))[0];
}
