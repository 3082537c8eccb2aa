/*
 * Shows one section of the form at a time and keeps the parts around it in step: navigation,
 * counts, errors and the save button. The address decides which section is active, so moving
 * between sections is a redirect and not a state change. Errors come from the whole form, and each
 * entry in the bar can lead to a field in another section. The context passes the person, the
 * upload state and the navigation down to the section's view.
 */
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { addressWithSection, useSectionInAddress } from '#src/shared-ui/editor/editorAddress.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FORM_ERROR_KEY } from '#src/shared-ui/forms/formErrors.ts';
import { valueAt } from '#src/shared-ui/forms/formState.tsx';
import { NEW_ROLE_ID } from '#src/team/roles/roleWizardAddresses.ts';
import { ErrorBar } from './ErrorBar.tsx';
import { draftFor, forgetDraft } from './formDraft.ts';
import { buildFormErrorList } from './formErrorList.ts';
import type { TeamFormSection } from './TeamFormSection.ts';
import { type Person, TeamMemberFormContext } from './TeamMemberFormContext.ts';
import type { TeamMemberValues } from './teamMemberValues.ts';

const Fields = FormBinding.of<TeamMemberValues>();

const navigateToSection = (key: string) => redirectTo(addressWithSection(key));

/** Scrolls to a field, even if its section has only just been opened. */
function useShownField() {
  // An object and not a plain string, so that asking for the same field twice still sets new state
  // and runs the effect again.
  const [wanted, setWanted] = useState<{ name: string }>();
  useEffect(() => {
    if (!wanted) return;
    // The name is escaped because characters such as dots or brackets would otherwise break the
    // selector. If no control has that name, nothing happens.
    const control = document.querySelector<HTMLElement>(`form [name="${CSS.escape(wanted.name)}"]`);
    control?.scrollIntoView({ block: 'center' });
    // Focusing would normally scroll as well, which could undo the centered position set just
    // above.
    control?.focus({ preventScroll: true });
  }, [wanted]);
  return (name: string) => setWanted({ name });
}

/** When the person returns from creating a role, that role is selected and everything typed before is restored. */
function useReturnFromRoleWizard() {
  const { values, setValues } = Fields.useFormContext();
  const newRoleId = useAddressParam(NEW_ROLE_ID);
  // An effect event reads the latest values without being a dependency, so the restore can run on
  // mount alone and never overwrites later typing.
  const restore = useEffectEvent(() => {
    const { pathname, search } = currentHistory().location;
    const typed = draftFor(pathname)?.values;
    // Forgotten before the check below, so a draft is used at most once, even when it belonged to
    // another path and is ignored.
    forgetDraft();
    if (!typed && !newRoleId) return;
    // The new role goes last to override the draft. A draft with roleId 'r1' and an address that
    // names 'r7' give 'r7', with the rest of the draft intact. Without a draft, the current values
    // are the base.
    void setValues({ ...(typed ?? values), ...(newRoleId && { roleId: newRoleId }) });
    // Takes the role's id out of the address, so that a reload doesn't select it over a later
    // choice.
    if (newRoleId) redirectTo(pathname + search, { queryParams: { [NEW_ROLE_ID]: '' } });
  });
  useEffect(() => restore(), []);
}

interface SectionsViewProps {
  person: Person | undefined;
  sections: readonly TeamFormSection[];
}

export function SectionsView({ person, sections }: SectionsViewProps) {
  const { values, errors, touched, submitCount } = Fields.useFormContext();
  const activeSection = useSectionInAddress(sections.map(({ key }) => key));
  // Relies on the active key being one of the offered sections, so the list must never be empty.
  const { view: View } = sections.find(({ key }) => key === activeSection)!;
  const [isUploading, setIsUploading] = useState(false);
  const showField = useShownField();
  useReturnFromRoleWizard();

  // The error for the form as a whole belongs to no field, so it is kept out of the list of links.
  const { [FORM_ERROR_KEY]: _shownAbove, ...fieldErrors } = errors;
  // The list stays empty until the first attempt to save, so people aren't shown errors for fields
  // they haven't reached.
  const entries = submitCount ? buildFormErrorList(fieldErrors, navigateToSection, sections, showField) : [];
  // Keeps the context value the same between keystrokes, so its consumers don't render again for
  // that reason alone. The setter and navigateToSection never change and need no place in the
  // dependencies.
  const shared = useMemo(
    () => ({ person, isUploading, setIsUploading, navigateToSection }),
    [person, isUploading],
  );
  return (
    <TeamMemberFormContext value={shared}>
      <Editor.SectionedForm
        activeSection={activeSection}
        navigateToSection={navigateToSection}
        isSaveDisabled={isUploading}
        sections={sections.map(({ key, title, fields, count }) => {
          const number = count?.({ ...values }) ?? 0;
          // One and the same field must be both wrong and touched. A section with 3 chosen items
          // shows a badge with 3; with a count of 0, or with such an error, it shows none.
          const isWrong = fields.some((field) => valueAt(errors, field) && valueAt(touched, field));
          return {
            key,
            title: title(),
            fields,
            badge: number && !isWrong ? <Badge emphasis="low" value={number} /> : undefined,
          };
        })}
      >
        {entries.length > 0 && <ErrorBar entries={entries} />}
        <View />
      </Editor.SectionedForm>
    </TeamMemberFormContext>
  );
}
