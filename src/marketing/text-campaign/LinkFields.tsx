/*
 * Lets the person choose where the link in a text message leads, and shows the input that fits the
 * choice. Type and target are two fields of the surrounding form, so these components have to be
 * rendered inside a form that has both. For an email campaign, an empty target shows a picker and
 * a filled one shows the campaign's card, with a warning while that campaign is still to go out.
 * The picker's entries are read page by page and then looked up in the store.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { type StoreState, store } from '#src/core/store/store.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import {
  readBlastMarketingCampaign,
  readCampaignsPage,
} from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import {
  type BlastMarketingCampaign,
  campaignSelectors,
} from '#src/marketing/blast-campaigns/campaignModels.ts';
import { campaignTitle } from '#src/marketing/blast-campaigns/campaignWords.ts';
import { useCampaignDate } from '#src/marketing/blast-campaigns/useCampaignDate.ts';
import { SelectedCampaignCard } from '#src/marketing/blast-campaigns/SelectedCampaignCard.tsx';
import { useCampaignWizard } from '#src/marketing/campaign-wizard/CampaignWizardContext.ts';
import { __ } from '#src/marketing/texts.ts';
import {
  CAMPAIGN_CHANNEL,
  CAMPAIGN_LINK_TYPE as LINK_TYPE,
  CAMPAIGN_STATUS,
  CAMPAIGN_TYPE,
  type CampaignLinkType,
  SUBMITTED_CAMPAIGN_STATUSES,
} from '#src/marketing/wire.ts';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { PickerSelect } from '#src/shared-ui/pickers/PickerSelect.tsx';

interface Link {
  smsLinkType: CampaignLinkType;
  /**
   * Holds a campaign's id for SMS_BOOST_LINK and a web address for CUSTOM_LINK, so it can be
   * understood only together with the type.
   */
  smsLink: string;
}

const Fields = FormBinding.of<Link>();

const PAGE = 100;
const NEWEST_FIRST = { limit: PAGE, sortBy: 'created-at', sortOrder: 'desc' };

/** The linked campaign, if it is still to go out. */
function useLinkedScheduledCampaign({ linkedCampaignId, linkType }: Record<string, string>) {
  const isOn = useFlag('FANTROS_BLAST_LINKED_CAMPAIGN_VALIDATION');
  // With the flag off, another link type or an empty id, this is `undefined`, and the selector
  // below isn't asked. The type matters because `smsLink` may hold an address instead of an id.
  const id = isOn && linkType === LINK_TYPE.SMS_BOOST_LINK ? linkedCampaignId || undefined : undefined;
  const { isLoading, error } = useNewestRead(id, readBlastMarketingCampaign);
  // Reported in an effect so that a failed read is sent once for each error, not at every render.
  // The person sees no message; there is just no warning.
  useEffect(() => {
    if (error) reportError(error, {}, { area: 'blast-marketing' });
  }, [error]);
  const campaign = useSelector((state: StoreState) =>
    id ? campaignSelectors.getBlastMarketingCampaignOrUndefined(state, id) : undefined,
  );
  // The callout in `LinkedCampaign` relies on this check when it asserts that `scheduledAt` is
  // there.
  const isToCome = campaign?.scheduledAt && campaign.status !== CAMPAIGN_STATUS.COMPLETED;
  // A campaign that is already in the store counts as fetched, even while it is being read again.
  return { data: isToCome ? campaign : undefined, fetching: isLoading && !campaign };
}

async function readMails(offset = 0): Promise<BlastMarketingCampaign[]> {
  const { campaigns, campaignsCount } = await readCampaignsPage({
    ...NEWEST_FIRST,
    offset,
    channel: CAMPAIGN_CHANNEL.EMAIL,
    statuses: SUBMITTED_CAMPAIGN_STATUSES,
  });
  // The page gives ids, and the campaigns themselves are in the store. The state is taken after
  // the read, and an id without a campaign is dropped.
  const mails = campaigns.flatMap(
    (id) => campaignSelectors.getBlastMarketingCampaignOrUndefined(store.getState(), id) ?? [],
  );
  // Counts the ids received, not the campaigns found, so a dropped one doesn't shift the offset.
  // With 230 campaigns in full pages, the offsets are 0, 100 and 200; then `next` is 230 and
  // reading ends.
  const next = offset + campaigns.length;
  // An empty page ends the reading too. Otherwise a count that is higher than what the server
  // delivers would repeat the same offset forever.
  return campaigns.length && next < campaignsCount ? [...mails, ...(await readMails(next))] : mails;
}

function CampaignSelect() {
  const dateOf = useCampaignDate();
  const { data: mails = [], loading, error: loadError, retry } = useLoadOnMount(() => readMails());
  const {
    value = '',
    error,
    setValue,
    setTouched,
  } = Fields.useFormField('smsLink', {
    validate: formValidators.requiredText(__('Choose a campaign')),
  });
  // The failure takes the place of the picker only when there is nothing to choose from.
  if (loadError && !mails.length)
    return (
      <ReloadFailure onRetry={retry} description={__('Campaigns couldn’t be loaded. Please try again.')} />
    );
  return (
    <PickerSelect
      name="smsLink"
      label={__('Email campaign')}
      placeholder={__('Choose a campaign')}
      searchLabel={__('Search email campaigns')}
      disabled={loading}
      entries={mails.map((mail) => ({ id: mail.id, name: campaignTitle(mail), title: dateOf(mail) }))}
      value={value}
      error={error}
      onChange={setValue}
      onBlur={setTouched}
    />
  );
}

function LinkedCampaign() {
  const { dayCommaTime } = useBusinessFormats();
  const { values, setFieldValue } = Fields.useFormContext();
  const { data: toCome } = useLinkedScheduledCampaign({
    linkedCampaignId: values.smsLink,
    linkType: values.smsLinkType,
  });
  // Removing the card's campaign sets the field to an empty string, which leads back to the picker
  // here.
  if (!values.smsLink) return <CampaignSelect />;
  return (
    <>
      <SelectedCampaignCard campaignId={values.smsLink} onRemove={() => void setFieldValue('smsLink', '')} />
      {toCome && (
        <Callout
          variant="warning"
          title={__('This campaign hasn’t gone out yet')}
          description={__('The link won’t work until %{moment}.', {
            moment: dayCommaTime(toCome.scheduledAt!),
          })}
        />
      )}
    </>
  );
}

/** Where a text message leads. */
export function LinkFields() {
  const { values, setFieldValue } = Fields.useFormContext();
  const { campaign } = useCampaignWizard();
  return (
    <>
      <Fields.Select
        name="smsLinkType"
        label={__('Link')}
        // The link is either an address or a campaign, so changing the type empties it.
        onChange={() => void setFieldValue('smsLink', '')}
      >
        <Fields.Select.Option value={LINK_TYPE.BOOK_NOW_LINK}>
          {campaign.campaignType === CAMPAIGN_TYPE.VOUCHER ? __('Vouchers') : __('Book now')}
        </Fields.Select.Option>
        <Fields.Select.Option value={LINK_TYPE.SMS_BOOST_LINK}>{__('Email campaign')}</Fields.Select.Option>
        <Fields.Select.Option value={LINK_TYPE.CUSTOM_LINK}>{__('Another web address')}</Fields.Select.Option>
      </Fields.Select>
      {values.smsLinkType === LINK_TYPE.SMS_BOOST_LINK && <LinkedCampaign />}
      {values.smsLinkType === LINK_TYPE.CUSTOM_LINK && (
        <Fields.TextField
          name="smsLink"
          label={__('Address')}
          inputMode="url"
          inputDir="ltr"
          validate={(address: string) =>
            /^https?:\/\/[^\s/]+\.[^\s/]/.test(address)
              ? undefined
              : __('Enter an address that starts with https://')
          }
        />
      )}
    </>
  );
}
