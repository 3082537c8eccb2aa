interface Named {
  firstName?: string | null;
  lastName?: string | null;
}

/** "Anna Smith", or the one name that there is. */
export const fullNameOf = (person: Named | null | undefined): string =>
  [person?.firstName, person?.lastName].filter(Boolean).join(' ').trim();
