/*
 * Shows one consultation form: its status and actions, its settings, and four statistics that also
 * filter the list of requests below them. The form is read by the id in the route, and a waiting
 * view stands in until there is a record. The chosen statistic lives in the address and not in
 * component state, so it survives a reload. Changing the status goes through the shared status
 * action, whose modal is rendered at the end of the page.
 */
import { type ReactNode, useState } from 'react';
import { FormWaiting } from '#src/clients/form-filling/FormScreen.tsx';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { FormReminderModal } from '#src/clients/shared/FormReminderModal.tsx';
import { __, n__, p__ } from '#src/clients/texts.ts';
import { FORM_SENDING } from '#src/clients/wire.ts';
import { navigateBack, navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { noop } from '#src/core/values/checks.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { PauseIcon } from '#src/design-icons/PauseIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { HeadButton, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { ActivateFormModal, statusActionOf } from './ActivateFormModal.tsx';
import { ConsultationFormDefinitions } from './ConsultationFormDefinitions.ts';
import { FormRequestList } from './FormRequestList.tsx';
import { FormServicesView } from './FormServicesView.tsx';
import {
  CLIENT_GROUP_LABELS,
  FREQUENCY_LABELS,
  SENDING_LABELS,
  statisticPercentage,
  statusTagOf,
} from './formWords.ts';

const { formTemplates, editForm, formPreview } = CONSULTATION_FORM_ROUTES;

/**
 * Each `key` is used three times: to read the count from the form's statistics, as the `requests`
 * value in the address, and as the React key. Renaming one breaks existing addresses. The first
 * entry is the fallback, so the order matters beyond the layout. `status` is what the request list
 * receives; "To be completed" covers two statuses, and "Sent to" passes none.
 */
const STATISTICS = [
  { key: 'sentTo', label: () => __('Sent to'), status: undefined, color: 'background.accent' },
  {
    key: 'completed',
    label: () => p__('form', 'Completed'),
    status: 'completed',
    color: 'background.positive',
  },
  {
    key: 'toBeCompleted',
    label: () => __('To be completed'),
    status: 'not_completed,draft',
    color: 'background.warning',
  },
  { key: 'notCompleted', label: () => __('Expired'), status: 'expired', color: 'background.danger' },
] as const;

const page = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '250',
  width: 'fullWidth',
  maxWidth: '[960px]',
  marginInline: 'auto',
  padding: '200',
  tablet: { padding: '400' },
});
/**
 * Four statistics make two rows of two on small screens and a single row from tablet size on.
 */
const tiles = css({
  display: 'grid',
  gap: '150',
  gridTemplateColumns: '[1fr 1fr]',
  tablet: { gridTemplateColumns: '[repeat(4, 1fr)]' },
});
/**
 * The selected look depends on `aria-pressed`, so the attribute on the button must stay for
 * sighted users too.
 */
const tile = css({
  display: 'grid',
  gap: '50',
  padding: '200',
  textAlign: 'start',
  cursor: 'pointer',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  '&[aria-pressed=true]': { borderColor: 'border.accent', boxShadow: '[0 0 0 1px {colors.border.accent}]' },
});

const BackToForms = () => <WayBack onAction={() => navigateBack(formTemplates.path)}>{__('Forms')}</WayBack>;

export default function FormDetailsPage() {
  const { id = '' } = useRouteParams();
  // Everything but the record goes to `FormWaiting` as props, so the waiting view follows the
  // state of the reading.
  const { data: form, ...reading } = useRecord(
    ConsultationFormDefinitions,
    id,
    consultationFormsApi.readConsultationForms,
  );
  return (
    <div className={page}>
      {form ? (
        <FormOverview form={form} />
      ) : (
        <div>
          <BackToForms />
          <FormWaiting {...reading} />
        </div>
      )}
    </div>
  );
}

function FormOverview({ form }: { form: ConsultationFormDefinitions }) {
  const { id, name, status, statistics } = form;
  const shownKey = useAddressParam('requests');
  // A missing or unknown `requests` value falls back to "Sent to", so a mistyped address still
  // shows a list.
  const shown = STATISTICS.find(({ key }) => key === shownKey) ?? STATISTICS[0];
  // Stays on the current path and only changes the query, which makes `shownKey` change and the
  // list follow.
  const show = (requests: string) => redirectTo(window.location.pathname, { queryParams: { requests } });
  // Label and handler come from one call, so the button can't say "Activate" while it deactivates.
  const switching = statusActionOf(form);
  return (
    <>
      <PageHead trail={<BackToForms />} title={name} status={<Tag {...statusTagOf(status)} />}>
        <HeadButton variant="secondary" icon={EyeIcon} onAction={() => navigateTo(formPreview.build(id))}>
          {__('Preview')}
        </HeadButton>
        <HeadButton variant="secondary" icon={EditIcon} onAction={() => navigateTo(editForm.build(id))}>
          {__('Edit')}
        </HeadButton>
        <HeadButton
          variant={status === 'active' ? 'secondary' : 'primary'}
          icon={status === 'active' ? PauseIcon : CheckIcon}
          onAction={switching.onAction}
        >
          {switching.label}
        </HeadButton>
      </PageHead>
      <FormDetailsCard form={form} />
      <div className={tiles}>
        {STATISTICS.map(({ key, label, color }) => {
          // A form without statistics shows zero in every tile instead of failing.
          const count = statistics?.[key] ?? 0;
          // Every tile is measured against the number sent. With 40 sent and 10 completed, the
          // helper gets 10 and 40; the "Sent to" tile compares 40 with itself. The result is used
          // for the text and for the width of the bar, so the two agree.
          const percentage = statisticPercentage(count, statistics?.sentTo ?? 0);
          return (
            <button
              key={key}
              type="button"
              className={tile}
              aria-pressed={key === shown.key}
              onClick={() => show(key)}
            >
              <Text as="span" font="body-s-medium">
                {label()}
              </Text>
              <Text as="span" font="header-l-semibold" qaType={`statistic-${key}`}>
                {formatNumber(count)}
              </Text>
              <Text as="span" font="body-xs-regular" color="neutralFaded">
                {formatPercentage({ percentage })}
              </Text>
              <span
                className={css({ height: '50', borderRadius: 'rounded', background: color })}
                style={{ width: `${percentage}%` }}
              />
            </button>
          );
        })}
      </div>
      <SettingsCard title={shown.label()}>
        <FormRequestList
          key={`${shown.key} ${status}`}
          formId={id}
          status={shown.status}
          onDeleted={() => void consultationFormsApi.readConsultationForms(id).catch(noop)}
        />
      </SettingsCard>
      <ActivateFormModal.Route />
      <FormReminderModal.Route />
    </>
  );
}

/**
 * Lists the form's settings. Services, client group and frequency only appear for forms sent
 * before an appointment, so there are five rows for those and two for others.
 */
function FormDetailsCard({ form }: { form: ConsultationFormDefinitions }) {
  const [showsServices, setShowsServices] = useState(false);
  const { allServicesIncluded, servicesIds, requestType } = form;
  // `allServicesIncluded` wins over the list of ids. Otherwise the ids are counted: three give "3
  // services". With none, the text is shown without a link, as there would be nothing to open.
  const services = allServicesIncluded
    ? __('All services')
    : n__('%{count} service', '%{count} services', servicesIds.length);
  const automatic: [string, ReactNode][] = [
    [
      __('Services'),
      allServicesIncluded || servicesIds.length ? (
        <LinkButton key="services" onAction={() => setShowsServices(true)}>
          {services}
        </LinkButton>
      ) : (
        services
      ),
    ],
    [__('Who to ask'), CLIENT_GROUP_LABELS[form.clientGroup]()],
    [__('How often'), FREQUENCY_LABELS[form.frequency]()],
  ];
  // The order here is the order on the page, and the index ends up in `qaType`. "Signature"
  // therefore has index 4 for a form sent before appointments and 1 for others. Titles serve as
  // React keys, so they must differ from each other.
  const items: [string, ReactNode][] = [
    [__('When to ask clients'), SENDING_LABELS[requestType]()],
    ...(requestType === FORM_SENDING.BEFORE_APPOINTMENT ? automatic : []),
    [
      __('Signature'),
      form.signatureRequired ? p__('signature', 'Required') : p__('signature', 'Not required'),
    ],
  ];
  return (
    <SettingsCard title={__('Details')}>
      <DescriptionList>
        {items.map(([title, description], index) => (
          <DescriptionList.Item
            key={title}
            colspan={6}
            qaType={`consultation-form-list-details-${index}`}
            title={title}
            description={description}
          />
        ))}
      </DescriptionList>
      {showsServices && (
        <FormServicesView servicesIds={servicesIds} onClose={() => setShowsServices(false)} />
      )}
    </SettingsCard>
  );
}
