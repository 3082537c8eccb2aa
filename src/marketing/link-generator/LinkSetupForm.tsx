/*
 * Holds what the setup steps have in common: a form that turns its values into link choices, and a
 * searchable list for picking one entry or all. On submit the choices go into the address first
 * and then the wizard moves on, so the address carries the result from step to step.
 * SearchedLinkList reads its search text and choice from the surrounding form and must therefore
 * be rendered inside LinkSetupForm.
 */
import type { ReactNode } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/marketing/texts.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import type { LinkChoices } from './bookingLinks.ts';
import { hasAllChoiceWithSearch, type SearchedChoices } from './linkedItems.ts';
import {
  CountedHeading,
  LinkGeneratorRadioList,
  LinkGeneratorSearchField,
  type LinkOption,
} from './LinkGeneratorPieces.tsx';

interface LinkSetupFormProps<Values> {
  title: string;
  initialValues: Values;
  /**
   * Should return a key for each choice the step asks about, even an empty one. Other params of
   * the address are kept, so a key left out would leave the earlier choice standing.
   */
  toChoices: (values: Values) => LinkChoices;
  children: ReactNode;
}

/** What is chosen goes into the address, so that the finished link can be opened again. */
export function LinkSetupForm<Values extends object>({
  title,
  initialValues,
  toChoices,
  children,
}: LinkSetupFormProps<Values>) {
  const { goToNext } = useWizardContext();
  function submit(values: Values) {
    // Stays on the same path and changes only the params. The item id is blanked because the
    // services step falls back to it when no service is set: after a change to "all services" the
    // old item would otherwise be preselected again.
    redirectTo(currentHistory().location.pathname, {
      keepQueryParams: true,
      queryParams: { ...toChoices(values), itemId: '' },
    });
    // Comes after the address has been changed, so that the next step can build on the new
    // choices.
    goToNext();
  }
  return (
    <FormBinding initialValues={initialValues} onSubmit={submit}>
      <WizardFormStep title={title}>{children}</WizardFormStep>
    </FormBinding>
  );
}

interface SearchedLinkListProps {
  /**
   * Holds the value of the chosen row, while searchName holds the typed text. Both are fields of
   * the same form.
   */
  name: FieldName<SearchedChoices>;
  searchName: FieldName<SearchedChoices>;
  placeholder: string;
  heading: string;
  /** The option for everything. It always comes first, whatever is searched for. */
  everything: LinkOption;
  options: readonly LinkOption[];
}

/** A list of which the link names one, or all. */
export function SearchedLinkList({
  name,
  searchName,
  placeholder,
  heading,
  everything,
  options,
}: SearchedLinkListProps) {
  const { values } = FormBinding.useFormContext<SearchedChoices>();
  const matches = matcherOf(values[searchName] ?? '');
  // Name and description are searched together, so a location is also found by its city. The empty
  // default matters: a missing description would otherwise put the word "undefined" into the
  // searched text, and "fine" would match it.
  const found = options.filter(({ name: own, description = '' }) => matches(`${own} ${description}`));
  // The heading counts matches only. If 3 of 12 options match, it says 3 while the list has 4
  // rows, the first being the one for everything.
  return (
    <Flex direction="vertical" gap="200">
      <LinkGeneratorSearchField name={searchName} placeholder={placeholder} />
      <CountedHeading name={heading} numberOfItems={found.length} />
      {hasAllChoiceWithSearch(values) && (
        <Callout
          description={__('“%{everything}” also includes items hidden by the search.', {
            everything: everything.name,
          })}
        />
      )}
      <LinkGeneratorRadioList name={name} label={heading} options={[everything, ...found]} />
    </Flex>
  );
}
