/*
 * Shows the business's form templates with their status and the actions for each. The page starts
 * a load on mount but ignores its data: the rows come from store selectors, so a form that changes
 * in the store is redrawn without another read. Loading and failure are handled first, and after
 * that the page shows either the list or a card that invites the user to add a first form.
 */
import { useSelector } from 'react-redux';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { __ } from '#src/clients/texts.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { ActivateFormModal, statusActionOf } from './ActivateFormModal.tsx';
import { consultationFormSelectors } from './consultationFormSelectors.ts';
import { SENDING_LABELS, statusTagOf } from './formWords.ts';

/**
 * Both ways of adding a form, the header button and the empty card, use createForm. A row itself
 * links to formDetails, while its Edit action goes directly to the editing route.
 */
const { createForm, formDetails } = CONSULTATION_FORM_ROUTES;

const useFormsList = () => useLoadOnMount(() => consultationFormsApi.readConsultationFormsList({}));

export default function FormsSettingsPage() {
  const { loading, error, retry } = useFormsList();
  const forms = useSelector(consultationFormSelectors.getConsultationFormDefinitions);
  // True as soon as one form has a status listed in FORM_DEFINITION_STATUS. This only chooses
  // between list and empty card; the rows below are not filtered by status.
  const hasForms = useSelector(consultationFormSelectors.getAnyConsultationForm);
  // The skeleton comes before the other outcomes, even if the store already holds forms from an
  // earlier read. A failed load replaces the whole page, and its retry runs the same load again.
  if (loading) return <SettingsPageSkeleton.Page itemsCount={3} />;
  if (error)
    return (
      <SettingsErrorPlaceholder description={__('Could not load forms list')} error={error} onRetry={retry} />
    );

  // The modal's route sits outside the choice between list and card, so it is mounted with either
  // of them.
  return (
    <SettingsSubpage
      title={__('Form templates')}
      description={__('Questionnaires and consent forms for clients to complete and sign')}
      actions={<SettingsSubpage.AddButton onAction={() => navigateTo(createForm.path)} />}
    >
      {hasForms ? (
        <SettingsList label={__('Forms')}>
          {forms.map((form) => (
            <SettingsList.Item
              key={form.id}
              title={form.name}
              description={SENDING_LABELS[form.requestType]()}
              value={<Tag {...statusTagOf(form.status)} />}
              linkTo={formDetails.build(form.id)}
              actions={[
                {
                  label: __('Edit'),
                  onAction: () => navigateTo(CONSULTATION_FORM_ROUTES.editForm.build(form.id)),
                },
                statusActionOf(form),
              ]}
            />
          ))}
        </SettingsList>
      ) : (
        <SettingsEmptyStateCard
          about="documents"
          header={__('No forms yet')}
          description={__(
            'Add a health questionnaire or consent form for clients to sign before a treatment.',
          )}
          action={{ text: __('Add'), onAction: () => navigateTo(createForm.path) }}
        />
      )}
      <ActivateFormModal.Route />
    </SettingsSubpage>
  );
}
