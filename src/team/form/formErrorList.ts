import { type Errors, listErrors } from '#src/shared-ui/forms/formErrors.ts';

export interface ErrorEntry {
  message: string;
  onClick: () => void;
}

interface OwnedFields {
  key: string;
  fields: readonly string[];
}

/** A section's own name, or one of its fields. */
export const ownerOf = <Section extends OwnedFields>(name: string, sections: readonly Section[]) =>
  sections.find(({ key }) => key === name) ?? sections.find(({ fields }) => fields.includes(name));

export const isOwned = (name: string, sections: readonly OwnedFields[]) =>
  ownerOf(name, sections) !== undefined;

/** The errors to correct, each message once. Pressing one goes to all fields that have it, and ends at the last. */
export function buildFormErrorList(
  errors: Errors,
  navigateToSection: (key: string) => void,
  sections: readonly OwnedFields[],
  showField: (name: string) => void,
): ErrorEntry[] {
  const places = Object.entries(errors).flatMap(([name, inner]) => {
    const owner = ownerOf(name, sections);
    return owner
      ? listErrors(inner, name).flatMap(([field, message]) =>
          typeof message === 'string' ? { message, field, section: owner.key } : [],
        )
      : [];
  });
  return [...Map.groupBy(places, ({ message }) => message)].map(([message, found]) => ({
    message,
    onClick() {
      for (const { field, section } of found) {
        navigateToSection(section);
        showField(field);
      }
    },
  }));
}
