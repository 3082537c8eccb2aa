/*
 * Offers a business its credits campaign in three routed modals: the offer, its terms and a notice
 * that there is no offer. The default component loads the eligibility when it mounts, then decides
 * from the address, the answer and a cookie which modal to go to. The offer opens by itself for a
 * campaign whose id isn't in the cookie, and showing it writes that id. An address that asks for
 * an offer the business doesn't have is redirected to the notice.
 */
import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { getCookie } from '#src/core/browser/cookies.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { isModalSuppressedPath } from '#src/core/paths/isModalSuppressedPath.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SummaryList } from '#src/design-system/summary-list/SummaryList.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { CARD_PROCESSING_PATHS, CREDITS_CAMPAIGNS_PATH } from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { useQuietMoment } from '#src/shared-ui/highlights/useQuietMoment.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { getCreditsCampaign, useCreditsCampaignsEligibility } from './creditsCampaigns.ts';

const COOKIE = 'credits_campaigns';
/**
 * In seconds, as max-age expects: 365 × 86,400 = 31,536,000.
 */
const A_YEAR = 365 * 24 * 60 * 60;

/**
 * The campaign with its amounts and last day already formatted, ready to fill the placeholders of
 * the texts. Without a campaign in the store it passes the empty result on, so callers have to
 * check before they render.
 */
function useCampaignWords() {
  const campaign = useSelector(getCreditsCampaign);
  const { money } = useBusinessFormats();
  return (
    campaign && {
      ...campaign,
      credits: money(campaign.credits),
      cardPayments: money(campaign.cardPayments),
      lastDay: formatDate(campaign.lastDay, { format: 'longDateFormat' }),
    }
  );
}

function CreditsCampaign({ closeModal }: RoutedModalProps) {
  const campaign = useCampaignWords();
  // Optional, because the hooks below have to run on every render, also before the campaign has
  // arrived.
  const id = campaign?.id;
  // Depends on the id alone: it does nothing until there is a campaign, and writes again if
  // another one takes its place. It also runs when the modal was opened from a link, so that
  // counts as seen too.
  useEffect(() => {
    // Remembers that it was seen, so that it doesn't open automatically again.
    if (id) document.cookie = `${COOKIE}=${encodeURIComponent(id)}; path=/; max-age=${A_YEAR}; samesite=lax`;
  }, [id]);
  if (!campaign) return null;
  return (
    <Modal
      isOpen
      title={__('Get %{credits} in credits', campaign)}
      mobileHeight="hug"
      onClose={() => closeModal()}
    >
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <Text>
            {__(
              'Take %{cardPayments} in card payments by %{lastDay}, and we’ll give you %{credits} in credits.',
              campaign,
            )}
          </Text>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={() => CampaignTermsModal.navigateTo()}>
            {__('How it works')}
          </Button>
          <Button linkTo={CARD_PROCESSING_PATHS.ROOT}>{__('Card payments')}</Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * Has an address of its own, so it can be opened without the offer before it. It then draws
 * nothing until the campaign is in the store.
 */
function CampaignTerms({ closeModal }: RoutedModalProps) {
  const campaign = useCampaignWords();
  if (!campaign) return null;
  return (
    <Modal isOpen title={__('How it works')} mobileHeight="hug" onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <SummaryList>
            <SummaryList.Item>{__('Terminal, phone and online payments all count.')}</SummaryList.Item>
            <SummaryList.Item>{__('Refunds are deducted.')}</SummaryList.Item>
            <SummaryList.Item>{__('The offer ends on %{lastDay}.', campaign)}</SummaryList.Item>
            <SummaryList.Item>
              {__('You can use credits to pay for anything you buy from Quorvel.')}
            </SummaryList.Item>
          </SummaryList>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button onAction={closeModal}>{__('Got it')}</Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

const NoCampaign = ({ closeModal }: RoutedModalProps) => (
  <Modal isOpen isTitleHidden title={__('Credits')} mobileHeight="hug" onClose={() => closeModal()}>
    <Modal.Header />
    <Modal.Body>
      <EmptyState
        isWhole
        about="money"
        header={__('This offer isn’t for your business')}
        description={__(
          'The offer may have ended, or it may be for other businesses. You don’t need to do anything.',
        )}
        action={{ text: __('Close'), onAction: () => closeModal() }}
      />
    </Modal.Body>
  </Modal>
);

const CreditsCampaignModal = createModalRoute(CreditsCampaign, CREDITS_CAMPAIGNS_PATH);
const CampaignTermsModal = createModalRoute(CampaignTerms, 'credits-terms');
const NoCampaignModal = createModalRoute(NoCampaign, 'no-credits');

/** Opens each new campaign once, for who may edit the billing. */
export default function CreditsCampaignsModals() {
  const { isEligible, isFetching } = useCreditsCampaignsEligibility();
  const campaignId = useSelector(getCreditsCampaign)?.id;
  const { editBillingInfo } = usePermissions();
  const pathname = useLocationValue((location) => location.pathname);

  const isOpen = pathname.includes(CREDITS_CAMPAIGNS_PATH);
  // Waits for the end of the loading, since an answer that is still under way says nothing about
  // eligibility. Suppressed paths get no notice.
  const isMissing = isOpen && !isFetching && !isEligible && !isModalSuppressedPath(pathname);
  // An effect event reads the latest pathname without making it a dependency of the effect below.
  // Only the campaign's part of the address is replaced, so the page behind the modal stays, as do
  // the query parameters.
  const tellSo = useEffectEvent(() =>
    redirectTo(pathname.replace(CREDITS_CAMPAIGNS_PATH, NoCampaignModal.urlPartial), {
      keepQueryParams: true,
    }),
  );
  useEffect(() => {
    if (isMissing) tellSo();
  }, [isMissing]);

  // The cookie holds a single id. If it says 7 and the campaign is 8, the campaign is new; if both
  // say 8, it was seen. No campaign is never new.
  const isNew = campaignId !== undefined && campaignId !== getCookie(COOKIE);
  // The permission matters only for opening unasked: a link shows the offer to others as well. The
  // check of isOpen avoids navigating to a modal that is already there.
  useQuietMoment(
    () => CreditsCampaignModal.navigateTo(),
    isNew && !isFetching && isEligible && editBillingInfo && !isOpen,
  );

  return (
    <>
      <CreditsCampaignModal.Route />
      <CampaignTermsModal.Route />
      <NoCampaignModal.Route />
    </>
  );
}
