/*
 * Frames a form preview as a full screen that can be closed in two ways, by the screen's own close
 * control and by a Done button, both calling the same onClose. The frame takes its content as
 * children, so it can hold a preview from any source; the page version fills it with a stored form
 * named by the route.
 */
import type { ReactNode } from 'react';
import { FormScreen } from '#src/clients/form-filling/FormScreen.tsx';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { __ } from '#src/clients/texts.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import FormPreviewById from './FormPreviewById.tsx';

export const PreviewScreen = ({ onClose, children }: { onClose: () => void; children: ReactNode }) => (
  <FormScreen
    title={__('Preview')}
    onClose={onClose}
    buttons={
      <Button variant="secondary" size="l" qaType="done-button" onAction={onClose}>
        {__('Done')}
      </Button>
    }
  >
    {children}
  </FormScreen>
);

export default function FormPreviewPage() {
  // The same id selects the form to load and builds the details address that is handed to
  // navigateBack.
  const { id = '' } = useRouteParams();
  return (
    <PreviewScreen onClose={() => navigateBack(CONSULTATION_FORM_ROUTES.formDetails.build(id))}>
      <FormPreviewById formId={id} />
    </PreviewScreen>
  );
}
