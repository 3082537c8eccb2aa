import type { ReactNode, RefObject } from 'react';
import type { Versions } from '#src/core/values/joinChanges.ts';
import type { TableName } from '#src/core/wire.ts';

/** An existing record: somebody else may change it while the form is open. */
export interface StoredValues<Values> {
  /** The form's values as they are currently stored. */
  read: () => Promise<Values>;
  /** The tables that contain them. When these change, fields that this person hasn't touched are updated. */
  tables: readonly TableName[];
  /** Submitting only leads to the next step: nothing is saved yet. */
  isLater?: boolean;
  /** Whether the parts of a value only make sense together, such as an address. */
  isWhole?: (name: string, value: Versions) => boolean;
  /** The label and text for a value, if its field doesn't define them. */
  describe?: (
    name: string,
    value: unknown,
    mine: Values,
  ) => { label?: ReactNode; words?: ReactNode } | undefined;
}

export interface FollowStoredProps<Values> {
  formId: string;
  stored: StoredValues<Values>;
  history: RefObject<{ before: Values; sent: Values[] }>;
  readMine: () => Values;
  /** Receives the current record and the values for the form. */
  onFollow(before: Values, values: Values): void;
}

/** The latest properties of a field's control, from which the labels of its values are read. */
export type FieldWords = () => { label?: ReactNode; options?: unknown; children?: ReactNode };
