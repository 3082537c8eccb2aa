/*
 * Lets a person pick the deal of an email block from a searchable list in a modal. The list reads
 * the ids for the current query, takes the deals themselves from the Redux store and hands the
 * chosen one back to the form item. The form item writes the deal's id and texts into the
 * surrounding live form, without which it throws. If the form holds an id whose deal the store
 * lacks, the item reads that deal itself, so that its name can show.
 */
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { SealPercentIcon } from '#src/design-icons/SealPercentIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { TextFieldPreview } from '#src/design-system/fields/TextFieldPreview.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { type Deal, dealSelectors } from '#src/marketing/deals/dealModels.ts';
import { readDeals } from '#src/marketing/deals/dealsApi.ts';
import { currentAddress } from '#src/marketing/deals/dealsReturnPath.ts';
import { MARKETING_DEALS_PATHS } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import type { FormItem } from './blockForms.ts';
import { dealTexts, fetchPromotionDeals, toDealListItem } from './dealListItem.ts';
import { useLiveField, useLiveForm } from './LiveForm.tsx';

/**
 * Both the first size of the list and the step by which "Show more" lengthens it: 10, 20, 30.
 */
const PAGE_SIZE = 10;
const TYPING_PAUSE = 300;

export const DEALS_MODAL_QA = {
  MODAL: 'deals-modal',
  SEARCH_FIELD: 'deals-modal-search-field',
  DEAL: 'deals-modal-deal',
  CREATE_DEAL_BUTTON: 'deals-modal-create-deal-button',
} as const;

const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });

/**
 * Takes what toDealListItem returns, minus its empty case, which the caller has to rule out first.
 */
export const DealListItem = ({
  name,
  summary,
  timeBoundaries,
  onAction,
}: NonNullable<ReturnType<typeof toDealListItem>> & { onAction: () => void }) => (
  <ListItem as="li" variant="medium" qaType={DEALS_MODAL_QA.DEAL} onAction={onAction}>
    <ListItem.Prefix
      leftSection={<IconThumbnail size="l" variant="accentBackground" icon={SealPercentIcon} />}
    />
    <ListItem.Content>
      <ListItem.Content.Label label={name} />
      <ListItem.Content.Description description={summary} />
      <ListItem.Content.Description description={timeBoundaries} />
    </ListItem.Content>
  </ListItem>
);

export const NoResultsState = () => (
  <EmptyState
    about="notFound"
    header={__('No results found')}
    description={__('Try adjusting your search criteria')}
  />
);

/**
 * An empty list has two meanings. After a search it only says that nothing matched; without one it
 * explains which deals can be used, and offers to create one if the person has the dealsManagement
 * permission.
 */
export function DealsEmptyState({
  hasSearchQuery,
  onAddDeal,
}: {
  hasSearchQuery: boolean;
  onAddDeal: () => void;
}) {
  const { dealsManagement } = usePermissions();
  if (hasSearchQuery) return <NoResultsState />;
  return (
    <EmptyState
      about="money"
      pictureName={__('Clear search icons')}
      header={__('No promotion deals yet')}
      description={__('A deal must be of the promotion type and have a discount code to be used in emails.')}
      action={
        dealsManagement && {
          text: __('Create a promotion'),
          qaType: DEALS_MODAL_QA.CREATE_DEAL_BUTTON,
          onAction: onAddDeal,
        }
      }
    />
  );
}

/** The person comes back to the email afterwards. */
const createPromotion = () =>
  navigateTo(MARKETING_DEALS_PATHS.NEW_DEAL_DETAILS, { userState: { redirectFrom: currentAddress() } });

function Deals({ onChoose }: { onChoose: (deal: Deal) => void }) {
  const formats = useBusinessFormats();
  const dict = useSelector(dealSelectors.getDealsDict);
  const [query, setQuery] = useState('');
  // Grows instead of counting pages: no offset is passed, so after one "Show more" the read asks
  // for 20 deals and not for the next 10. A new query keeps the size reached so far.
  const [pageSize, setPageSize] = useState(PAGE_SIZE);
  // The query is trimmed here and in the check for an empty list, so that spaces alone count as no
  // search in both places.
  const { data, lastData, error, isLoading, retry } = useNewestRead(
    { query: query.trim(), pageSize },
    fetchPromotionDeals,
    TYPING_PAUSE,
  );
  // While a new read runs, the previous list stays on screen instead of giving way to the
  // skeleton. After an error it is dropped, so that old results don't pass for the answer to the
  // new query.
  const shown = data ?? (error ? undefined : lastData);

  function list() {
    // The error must be checked before the skeleton: in both cases there is no list, and a failed
    // read would otherwise look like one that is still loading.
    if (error && !shown) return <LoadFailure error={error} onRetry={retry} />;
    if (!shown) return <Skeleton height={240} css={{ borderRadius: 'l' }} />;
    if (!shown.ids.length)
      return <DealsEmptyState hasSearchQuery={query.trim() !== ''} onAddDeal={createPromotion} />;
    return (
      <>
        <ul className={column}>
          {shown.ids.map((id) => {
            // The answer holds ids only. An id that is not in the store, or for which
            // toDealListItem gives nothing, yields no row, so there may be fewer rows than ids.
            const item = dict[id] && toDealListItem(dict[id], formats);
            return item && <DealListItem key={id} {...item} onAction={() => onChoose(dict[id]!)} />;
          })}
        </ul>
        {shown.total > shown.ids.length && (
          <Button
            variant="secondary"
            isPending={isLoading}
            onAction={() => setPageSize(pageSize + PAGE_SIZE)}
          >
            {__('Show more')}
          </Button>
        )}
      </>
    );
  }
  return (
    <div className={column}>
      <SearchField
        qaType={DEALS_MODAL_QA.SEARCH_FIELD}
        placeholder={__('Search deals')}
        value={query}
        onChange={({ target }) => setQuery(target.value)}
        onClear={() => setQuery('')}
      />
      {list()}
    </div>
  );
}

/** The deal that a block is about. Choosing another one replaces the block's texts. */
export function DealFormItem({ name, label }: FormItem) {
  const formats = useBusinessFormats();
  const { value: dealId = '', error } = useLiveField<string>(name);
  const { change } = useLiveForm();
  // The modal is mounted only while this is true, so each opening starts with an empty search and
  // the first ten deals.
  const [isOpen, setIsOpen] = useState(false);
  const deal = useSelector(dealSelectors.getDealsDict)[dealId];
  // The key is undefined when no deal is chosen or when the store already has it. Only an id
  // without its deal is passed on for reading.
  const { isLoading, error: failure } = useNewestRead(dealId && !deal ? dealId : undefined, readDeals);
  // Runs as an effect that depends on the failure, so that rendering again with the same failure
  // doesn't bring up another toast.
  useEffect(() => {
    if (failure) reportAndToastError(failure, __('Oops, something went wrong'), { area: 'blast-marketing' });
  }, [failure]);

  function choose(chosen: Deal) {
    // The id and the texts go out as one change, so the block is never left with the new deal and
    // the texts of the old one.
    change({ [name]: chosen.id, ...dealTexts(chosen, formats) });
    setIsOpen(false);
  }
  return (
    <>
      <TextFieldPreview
        label={label}
        error={error}
        qaType={name}
        placeholder={isLoading ? __('Loading…') : __('Choose a deal')}
        value={deal?.currentVersion?.name}
        onAction={() => setIsOpen(true)}
      />
      {isOpen && (
        <Modal
          isOpen
          compactHeader
          mobileHeight="full"
          title={__('Choose a deal')}
          qaType={DEALS_MODAL_QA.MODAL}
          onClose={() => setIsOpen(false)}
        >
          <Modal.Header />
          <Modal.Body>
            <Modal.Body.Section>
              <Deals onChoose={choose} />
            </Modal.Body.Section>
          </Modal.Body>
        </Modal>
      )}
    </>
  );
}
