/*
 * Shows a confirmation dialog with a radio list of scopes and passes the chosen one to the caller.
 * The first scope is preselected, so the order of the list sets the default. With an empty list
 * there is no scope and no radio list, and the dialog is a plain confirmation that may still show
 * the caller's children.
 */
import { type ReactNode, useState } from 'react';
import { __ } from '#src/calendar/texts.ts';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { BLOCKED_TIME_UPDATE_SCOPE, type BlockedTimeUpdateScope } from '#src/calendar/wire.ts';

const { ON_DATE, FUTURE, ALL } = BLOCKED_TIME_UPDATE_SCOPE;

/**
 * The labels are functions so that the translation is looked up on rendering, not once when the
 * module loads.
 */
const LABELS = {
  [ON_DATE]: () => __('This blocked time only'),
  [FUTURE]: () => __('This and future blocked times'),
  [ALL]: () => __('All blocked times'),
};

interface ScopeQuestionProps {
  title: string;
  description?: string;
  /** Empty for a blocked time that doesn't repeat. */
  scopes: readonly BlockedTimeUpdateScope[];
  /**
   * Changes only the text and the style of the confirm button; the deletion itself is up to
   * onConfirm.
   */
  isDeleting?: boolean;
  /**
   * Receives undefined when scopes is empty.
   */
  onConfirm: (scope: BlockedTimeUpdateScope | undefined) => unknown;
  onClose: () => void;
  /** Further questions in the same dialog. */
  children?: ReactNode;
}

/**
 * Starts with the narrowest scope, which ScopeQuestion then preselects.
 */
export const EVERY_SCOPE = [ON_DATE, FUTURE, ALL] as const;

/** Asks which occurrences a change concerns. */
export function ScopeQuestion({ scopes, isDeleting, onConfirm, children, ...modal }: ScopeQuestionProps) {
  // The initial value is read on the first render only. Passing other scopes to a mounted dialog
  // does not reset the choice.
  const [scope, setScope] = useState(scopes[0]);
  return (
    <ConfirmationModal
      isOpen
      {...modal}
      qaType="blocked-time-scope-modal"
      confirmButtonText={isDeleting ? __('Delete') : __('Update')}
      confirmButtonVariant={isDeleting ? 'destructive' : 'primary'}
      onConfirm={() => onConfirm(scope)}
    >
      {(scope || children) && (
        <Flex direction="vertical" gap="300">
          {scope && (
            <ChoiceListRadio
              name="scope"
              label={__('Which blocked times?')}
              value={scope}
              onChange={setScope}
            >
              {scopes.map((value) => (
                <ChoiceListRadio.Item key={value} value={value} label={LABELS[value]()} />
              ))}
            </ChoiceListRadio>
          )}
          {children}
        </Flex>
      )}
    </ConfirmationModal>
  );
}
