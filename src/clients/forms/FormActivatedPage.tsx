/*
 * Tells the user that a form is now active and, on closing or on "Done", leads to that form's
 * details, or to the list of forms if the address names none.
 */
import { FormScreen } from '#src/clients/form-filling/FormScreen.tsx';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { __ } from '#src/clients/texts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

const { formTemplates, formDetails } = CONSULTATION_FORM_ROUTES;

export default function FormActivatedPage() {
  // `get` gives null for a missing parameter and an empty text for `?formId=`; both lead to the
  // list.
  const formId = new URLSearchParams(useRouterLocation().search).get('formId');
  const leave = () => redirectTo(formId ? formDetails.build(formId) : formTemplates.path);
  return (
    <FormScreen title={__('Forms')} onClose={leave}>
      <EmptyState
        about="done"
        isWhole
        header={__('Your form is active')}
        description={__('Open the form to see who has completed it.')}
        action={{ text: __('Done'), onAction: leave }}
      />
    </FormScreen>
  );
}
