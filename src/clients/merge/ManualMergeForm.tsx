/*
 * Holds the form state for merging clients by hand: its two lists of selected ids, their check and
 * the form component around them. What is rendered inside comes from the caller, which receives
 * the form's state.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/clients/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormState } from '#src/shared-ui/forms/formState.tsx';

export interface ManualMergeValues {
  /** The selected clients: those suggested, and those added by searching. */
  INITIAL_CUSTOMERS: readonly string[];
  MANUALLY_ADDED_CUSTOMERS: readonly string[];
}

const NOBODY: ManualMergeValues = { INITIAL_CUSTOMERS: [], MANUALLY_ADDED_CUSTOMERS: [] };

/**
 * Joins the lists without removing duplicates, so an id must be in just one of them.
 */
export const tickedIds = (values: ManualMergeValues) => [
  ...values.INITIAL_CUSTOMERS,
  ...values.MANUALLY_ADDED_CUSTOMERS,
];

/**
 * Refuses a single client, as a merge needs two. An empty selection passes, so the submit handler
 * has to deal with it.
 */
const validate = (values: ManualMergeValues) =>
  tickedIds(values).length === 1
    ? { INITIAL_CUSTOMERS: __('At least one customer should be selected.') }
    : undefined;

interface ManualMergeFormProps {
  onSubmit: (values: ManualMergeValues) => unknown;
  children: (form: FormState<ManualMergeValues>) => ReactNode;
}

export const ManualMergeForm = (props: ManualMergeFormProps) => (
  <FormBinding initialValues={NOBODY} validate={validate} {...props} />
);
