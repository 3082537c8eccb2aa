/*
 * Shows the forms clients complete before a service and lets permitted users attach or remove
 * them. The offered forms are loaded on mount and matched with the `formAttachments` of the
 * service form, which yields the attached ones; the rest are offered in the add dialog. Changes go
 * into the service form's values and aren't sent from here. The three dialogs are modal routes,
 * opened by navigating and rendered at the end of the section.
 */
import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { AddButton, RemoveButton } from '#src/catalog/lists/rowButtons.tsx';
import { SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import { FormSection } from '#src/catalog/section-form/formParts.tsx';
import { formsBeforeVisits } from '#src/catalog/shared/formsBeforeVisits.ts';
import { __ } from '#src/catalog/texts.ts';
import { FORM_DEFINITION_STATUS, type FormDefinitionStatus } from '#src/clients/wire.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { useServiceForm } from './serviceForm.ts';
import { filterServiceForms } from './serviceForms.ts';

interface FormChoice {
  id: string;
  name: string;
  status: FormDefinitionStatus;
}

/**
 * One column at first, then two in the ratio 2 to 3 from tablet width. The minimum of 0 lets a
 * column become narrower than its content, so a wide preview can't push the list aside.
 */
const sideBySide = css({
  display: 'grid',
  gap: '300',
  alignItems: 'start',
  tablet: { gridTemplateColumns: '[minmax(0, 2fr) minmax(0, 3fr)]' },
});

interface Adding {
  forms: readonly FormChoice[];
  /** Nobody can have booked a new service. */
  isStored: boolean;
  /**
   * `asksBooked` says whether clients who have already booked are asked as well.
   */
  onAdd: (id: string, asksBooked: boolean) => void;
}

/**
 * Keeps its choice in local state and reports it once, on "Add", so closing the dialog changes
 * nothing in the service form.
 */
function AddFormDialog({ forms, isStored, onAdd, closeModal }: Adding & RoutedModalProps) {
  const [chosen, setChosen] = useState('');
  // Survives a switch to another form, even while its checkbox is hidden.
  const [asksBooked, setAsksBooked] = useState(true);
  const isInUse = forms.some(({ id, status }) => id === chosen && status === FORM_DEFINITION_STATUS.ACTIVE);
  // The question makes sense only for a stored service and a form that is active.
  const mayAskBooked = isStored && isInUse;
  function add() {
    // The condition is repeated because `asksBooked` may still be true with the checkbox hidden.
    // For example, someone looks at an active form with the box ticked, then picks an inactive
    // one: the result is false.
    onAdd(chosen, mayAskBooked && asksBooked);
    closeModal();
  }
  // The preview has the form's id as its key, so choosing another form mounts a new preview and no
  // state of the last one carries over.
  return (
    <Modal isOpen size="wide" title={__('Add form')} onClose={closeModal}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          {forms.length ? (
            <div className={sideBySide}>
              <Flex direction="vertical" gap="300">
                <ChoiceListRadio aria-label={__('Forms')} value={chosen} onChange={setChosen}>
                  {forms.map(({ id, name }) => (
                    <ChoiceListRadio.Item key={id} value={id} label={name} />
                  ))}
                </ChoiceListRadio>
                {mayAskBooked && (
                  <Checkbox
                    label={__('Also ask clients who have already booked')}
                    isChecked={asksBooked}
                    onChange={() => setAsksBooked(!asksBooked)}
                  />
                )}
              </Flex>
              {chosen ? (
                <formsBeforeVisits.Preview key={chosen} formId={chosen} />
              ) : (
                <EmptyState
                  about="documents"
                  isWhole
                  header={__('No forms selected')}
                  description={__('Select a form from the list on the left to preview')}
                />
              )}
            </div>
          ) : (
            <EmptyState
              about="documents"
              isWhole
              header={__('No more forms to add')}
              description={__('Go to Settings to create forms that clients complete before an appointment.')}
            />
          )}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button isDisabled={!chosen} onAction={add}>
          {__('Add')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * The form's id comes from the route, not from props, which is why the section can render this
 * route without passing anything.
 */
const PreviewDialog = ({ match, closeModal }: RoutedModalProps) => (
  <Modal isOpen title={__('Form preview')} onClose={closeModal}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section>
        <formsBeforeVisits.Preview formId={match.params.formId ?? ''} />
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);

/**
 * There is nothing to decide, so confirming and closing both just close the dialog.
 */
const NoPermissionDialog = ({ closeModal }: RoutedModalProps) => (
  <ConfirmationModal
    isOpen
    title={__('You can’t change forms')}
    description={__('Ask the owner for permission to manage forms.')}
    confirmButtonText={__('OK')}
    cancelButtonText={null}
    onConfirm={() => closeModal()}
    onClose={closeModal}
  />
);

const AddFormModal = createModalRoute<Adding>(AddFormDialog, SERVICE_MENU_PATHS.ADD_FORM_MODAL_KEY);
/**
 * The last argument names the route parameter; it must match the `formId` that `PreviewDialog`
 * reads from `match.params`.
 */
const PreviewFormModal = createModalRoute(PreviewDialog, SERVICE_MENU_PATHS.PREVIEW_FORM_MODAL_KEY, 'formId');
const NoPermissionModal = createModalRoute(NoPermissionDialog, 'no-permissions', 'subject');

export function FormsSection() {
  const {
    values: { id: serviceId, formAttachments },
    setFieldValue,
  } = useServiceForm();
  const { manageConsultationForms: mayManage } = usePermissions();
  // The empty default matters because the matching below also runs before the data is there.
  const { data: offered = [], loading, error, retry } = useLoadOnMount(formsBeforeVisits.read);
  // Must contain the very objects of `offered`: the add dialog leaves out attached forms by
  // identity, so copies would be offered a second time.
  const attached = filterServiceForms(offered, formAttachments, serviceId);

  // Drops an earlier entry for the same id before adding the new one, so a form has at most one.
  // Removing isn't deleting: removing f1 leaves `{ id: 'f1', detached: true, asksBooked: false }`,
  // which records that the form was taken off. Adding it again replaces that entry with `detached:
  // false`.
  const choose = (id: string, detached: boolean, asksBooked = false) =>
    void setFieldValue('formAttachments', [
      ...formAttachments.filter((other) => other.id !== id),
      { id, detached, asksBooked },
    ]);
  const explanation = __(
    'Add forms that need to be completed before this service and how often they need to be completed',
  );
  // One button for both places, below the rows or inside the empty state. Users without the
  // permission see it too, but get the explanation instead of the dialog; for them the route of
  // the add dialog isn't rendered at all.
  const add = (
    <AddButton
      onAction={() =>
        mayManage ? AddFormModal.navigateTo() : NoPermissionModal.navigateTo(['consultationForms'])
      }
    >
      {__('Add form')}
    </AddButton>
  );

  // These returns have to stay below all the hooks, which must run in the same order on each
  // render. Until loading has succeeded, none of the modal routes is mounted either.
  if (loading) return <Skeleton height={160} />;
  if (error) return <LoadFailure error={error} onRetry={retry} />;
  return (
    <>
      {attached.length ? (
        <FormSection title={__('Forms')} description={explanation}>
          {attached.map(({ id, name, frequency }) => (
            <RecordRow
              key={id}
              title={name}
              description={
                frequency === 'once' ? __('Completed once') : __('Completed before every appointment')
              }
              onOpen={() => PreviewFormModal.navigateTo([id])}
            >
              {mayManage && <RemoveButton name={name} onAction={() => choose(id, true)} />}
            </RecordRow>
          ))}
          {add}
        </FormSection>
      ) : (
        <EmptyState about="documents" isWhole header={__('Forms')} description={explanation}>
          {add}
        </EmptyState>
      )}
      {mayManage && (
        <AddFormModal.Route
          forms={offered.filter((form) => !attached.includes(form))}
          isStored={serviceId !== undefined}
          onAdd={(id, asksBooked) => choose(id, false, asksBooked)}
        />
      )}
      <PreviewFormModal.Route />
      <NoPermissionModal.Route />
    </>
  );
}
