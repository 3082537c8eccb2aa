import type { Locator, Page } from '@playwright/test';
import type { World } from '#journeys/harness.ts';

/** Somebody's change in an editor, and how to check later that it is still there. */
export interface Change {
  make: (page: Page) => Promise<unknown>;
  stands: (page: Page) => Promise<unknown>;
}

/** What an editor only shows after a press: a section, a dialog, or a row that is added first. */
export interface PartBehind {
  /** Adds what isn't there from the start. */
  add?: (page: Page) => Promise<unknown>;
  /** Opens it, and waits until it can be filled in. */
  open: (page: Page) => Promise<unknown>;
  /** Leads back to the editor, if the part is a dialog of its own. */
  apply?: (page: Page) => Promise<unknown>;
}

/** An editor of a record that two people may have open at once. */
export interface SharedEditor {
  name: string;
  /** What it sends: "PUT /api/deals/:id", or a field of Mutation in the schema. */
  writes: readonly [string, ...string[]];
  /** The person who has it open, if not the owner. */
  person?: string;
  /** The feature flags that it needs. */
  flags?: Record<string, boolean>;
  /** Creates what the salon doesn't have from the start, and names the failures that belong to saving. */
  prepare?: (world: World) => Promise<unknown>;
  /** Opens the editor, and waits until it can be filled in. */
  open: (page: Page, world: World) => Promise<unknown>;
  /** What is filled in, if that is only a part of the dialog or the page. */
  form?: (page: Page) => Locator;
  /** The fields that ask about this one change, and so are empty the next time. */
  asksAnew?: RegExp;
  /** The fields that can't be changed freely, such as one that decides about the others. */
  keeps?: RegExp;
  /**
   * Adds a row to the first view, or picks a person or a day. Only done by the journey that reads everything again, and
   * so is what follows.
   */
  add?: PartBehind['add'];
  /** What is behind the first view. Each part is reached from where the one before it has led. */
  behind?: readonly PartBehind[];
  /** Two changes that have nothing to do with one another. */
  changes: readonly [Change, Change];
  /** Changes the same field as the first change, differently. Left out where any two changes can be merged. */
  clash?: (page: Page) => Promise<unknown>;
  /** Presses the button that saves. */
  save: (page: Page) => Promise<unknown>;
  /** Waits until everybody can see that it worked. */
  isSaved: (page: Page) => Promise<unknown>;
  /** Whether it checks automatically if a write without an answer has worked. */
  findsOut?: boolean;
  /** Where the changes can be seen afterwards, if not in the editor itself. */
  look?: (page: Page, world: World) => Promise<unknown>;
}

/** What an area's twoWindows.ts exports. Every write of the area must be listed here. */
export interface SharedEditors {
  editors: readonly SharedEditor[];
  /**
   * Writes that can't take back what somebody else did, each with the reason. For one place in the code, such as
   * "src/clients/tags/clientTags.ts#assignTags", see `scripts/blindWrites.ts`.
   */
  others: Readonly<Record<string, string>>;
}
