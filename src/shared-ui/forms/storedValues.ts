import type { ReactNode, RefObject } from 'react';
import type { Versions } from '#src/core/values/joinChanges.ts';

/** A record that exists: somebody else may change it while the form is open. */
export interface StoredValues<Values> {
  /** The form's values as they are stored by now. */
  read: () => Promise<Values>;
  /** The tables that hold them. What this person has not touched follows their changes. */
  tables: readonly string[];
  /** This press of the button only leads on: nothing goes out yet. */
  isLater?: boolean;
  /** Says of a value whether its parts mean something only together, such as an address. */
  isWhole?: (name: string, value: Versions) => boolean;
  /** What a value is called and how it reads, where its field doesn't say so. */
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
  /** Gets the record as it is now, and what the form is to show. */
  onFollow(before: Values, values: Values): void;
}

/** What a field's control was given last. It tells what its values are called. */
export type FieldWords = () => { label?: ReactNode; options?: unknown; children?: ReactNode };
