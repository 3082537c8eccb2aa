/*
 * Holds the two steps of asking to join a business: finding it by name or city, then writing a
 * message to it. The typed text goes straight into the query's variables, and the state of that
 * query decides whether an error, a skeleton, an empty state or the list appears below the search
 * field. The second step needs the name of the chosen business as a prop.
 */
import { useState } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { REQUEST_TO_JOIN_MESSAGE_LENGTH } from '#src/accounts/request-to-join/wire.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { BusinessesToJoin } from './requestToJoin.graphql.ts';
import { type RequestToJoinForm, RequestToJoinProviderList } from './RequestToJoinProviderList.tsx';

const Fields = FormBinding.of<RequestToJoinForm>();

const TYPING_PAUSE = 250;

/** Choosing a business continues automatically. */
export function ChooseBusinessStep() {
  const [search, setSearch] = useState('');
  const found = useNewestQuery(BusinessesToJoin, { search }, TYPING_PAUSE);
  // Without `data`, `lastData` fills in, so the skeleton appears only if neither of them has a
  // list.
  const businesses = (found.data ?? found.lastData)?.businesses;

  function results() {
    // Tests `data` and not `businesses`: an error with only `lastData` left shows the failure
    // instead of the old list.
    if (found.error && !found.data) return <LoadFailure error={found.error} onRetry={found.retry} />;
    if (!businesses) return <Skeleton height={80} />;
    // An empty array is truthy and so gets past the skeleton above; only an answer without matches
    // ends here.
    if (!businesses.length)
      return (
        <EmptyState
          about="notFound"
          header={__('No businesses found')}
          description={__(
            'Can’t find your business? Only those with an online profile are listed. Ask them to invite you.',
          )}
        />
      );
    return <RequestToJoinProviderList providers={businesses} />;
  }
  // The search field stays outside `results()`, so it keeps its place and its text while the part
  // below changes.
  return (
    <WizardStepFrame
      title={__('Which business do you want to join?')}
      subtitle={__('We’ll send your request to the business. If they accept it, you’ll get an invitation.')}
      nextButton={null}
    >
      <SearchField
        value={search}
        placeholder={__('Business name or city')}
        qaType="business-search"
        onChange={(event) => setSearch(event.target.value)}
        onClear={() => setSearch('')}
      />
      {results()}
    </WizardStepFrame>
  );
}

export const SendRequestToJoinStep = ({ providerName }: { providerName: string }) => (
  <WizardFormStep
    title={__('Send a request to join %{providerName}', { providerName })}
    goToNextButtonLabel={__('Send request')}
  >
    <Fields.TextArea
      name="message"
      label={__('Add a message')}
      maxLength={REQUEST_TO_JOIN_MESSAGE_LENGTH}
      showRequiredHint
      qaType="message-field"
    />
  </WizardFormStep>
);
