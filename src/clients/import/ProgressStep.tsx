/*
 * Follows a running import until it ends and then reports what became of the rows. useProgress
 * asks for the state again and again and keeps either the latest progress or an error;
 * ProgressStep turns that into a progress bar, an error with a retry, or the Result. Result
 * separates refused rows that the user can correct from clients who were in the list already, and
 * puts the reasons into words through REASONS. The import doesn't depend on this page: leaving it
 * just stops the asking.
 */
import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import { Waiting } from '#src/clients/loading/Waiting.tsx';
import { fieldColumn, tightColumn } from '#src/clients/shared/clientLayout.ts';
import { channelNames } from '#src/clients/shared/clientWords.ts';
import { __, n__ } from '#src/clients/texts.ts';
import {
  type ImportProgress,
  type ImportMistake,
  TAG_NAME_MAX_LENGTH,
  TAGS_PER_CLIENT_MAX,
} from '#src/clients/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { LinearProgress } from '#src/design-system/feedback/LinearProgress.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { RefusedRows } from '#src/shared-ui/csv-import/RefusedRows.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { readImportProgress } from './importApi.ts';
import { exampleOfBirthday } from './importedCells.ts';

/**
 * Milliseconds from one answer to the next question, not from question to question, so a slow
 * answer doesn't make requests overlap.
 */
const INTERVAL = 700;

/**
 * Keyed by the type, so a new kind of mistake doesn't compile until it has a text here. The
 * entries are functions, which puts the translation off until a result is shown and lets the
 * birthday's example follow the country.
 */
const REASONS: Record<ImportMistake, (countryCode: string) => string> = {
  'no-first-name': () => __('The first name is missing.'),
  'long-name': () => __('The name is too long.'),
  email: () => __('The email address isn’t valid.'),
  'mobile-number': () => __('The mobile number isn’t valid.'),
  gender: () => __('The gender isn’t recognized. Use female, male or non-binary.'),
  birthday: (countryCode) =>
    __('The birthday isn’t a valid date. Use this format: %{example}.', {
      example: exampleOfBirthday(countryCode),
    }),
  tags: () =>
    __('A client can have up to %{most} tags, with up to %{longest} characters each.', {
      most: TAGS_PER_CLIENT_MAX,
      longest: TAG_NAME_MAX_LENGTH,
    }),
  interrupted: () => __('The import stopped here. This row and the ones after it weren’t imported.'),
};

/** Asks until the import is done, or asking fails. */
function useProgress(importId: string) {
  // Progress and error share one state and replace each other: a failure drops the last progress,
  // and an answer drops the error.
  const [{ progress, error }, setAnswer] = useState<{ progress?: ImportProgress; error?: unknown }>({});
  // The asking continues through the dependencies: an answer brings a new progress object, which
  // runs the effect again and sets the next timer. If the same object came back twice, the asking
  // would stop.
  useEffect(() => {
    // Has to come before the return below, which ends the asking once the import is done.
    if (progress?.isDone) notifyClientUpdated();
    if (progress?.isDone || error) return undefined;
    // Clearing the timer can't recall a request that is already on its way. This flag makes its
    // answer go unused after the page is left or the import changes.
    let isWanted = true;
    const ask = () =>
      void readImportProgress(importId).then(
        (now) => isWanted && setAnswer({ progress: now }),
        (failure: unknown) => isWanted && setAnswer({ error: failure }),
      );
    // The first question goes out without delay, as does the first one after a retry, since the
    // progress is empty then.
    const timer = setTimeout(ask, progress ? INTERVAL : 0);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [importId, progress, error]);
  // Emptying the state changes the error back to undefined, which runs the effect again.
  return { progress, error, retry: () => setAnswer({}) };
}

function Result({ progress }: { progress: ImportProgress }) {
  const { importedCount, completedCount, agreedCount, agreedChannels } = progress;
  const { refusedRows, incompleteRows } = progress;
  // Compares new clients with those among them who agreed: with 10 new clients and 7 agreed, 3
  // still have to be asked.
  const areSomeToAsk = importedCount > progress.agreedNewCount;
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  // There is nothing to correct about clients who are in the list already.
  const rows = useMemo(
    () =>
      refusedRows.flatMap(({ reason, ...row }) =>
        reason === 'already-there' ? [] : { ...row, reason: REASONS[reason](countryCode) },
      ),
    [refusedRows, countryCode],
  );
  // What the filter above left out are the clients already in the list: 5 refused rows, of which 3
  // need correcting, leave 2.
  const knownCount = refusedRows.length - rows.length;
  // A file whose clients were all in the list already counts as a success, too. The warning is for
  // imports that added and completed nothing and left rows to correct.
  const hasHelped = importedCount + completedCount > 0 || !rows.length;
  // A client can lack several details, so the reasons are joined into one text. That gives these
  // rows the same shape as the refused ones, and RefusedRows can show both.
  const incomplete = useMemo(
    () =>
      incompleteRows.map(({ reasons, ...row }) => ({
        ...row,
        reason: reasons.map((reason) => REASONS[reason](countryCode)).join(' '),
      })),
    [incompleteRows, countryCode],
  );
  return (
    <div className={fieldColumn}>
      <Callout
        variant={hasHelped ? 'accent' : 'warning'}
        icon={hasHelped ? CheckCircleIcon : undefined}
        title={n__('%{count} new client', '%{count} new clients', importedCount)}
        description={
          completedCount > 0 &&
          n__(
            'Missing details were added to %{count} client who was already in your list.',
            'Missing details were added to %{count} clients who were already in your list.',
            completedCount,
          )
        }
        qaType="imported-count"
      />
      {agreedCount > 0 && (
        <Callout
          variant="neutral"
          title={n__(
            '%{count} client has agreed to marketing messages',
            '%{count} clients have agreed to marketing messages',
            agreedCount,
          )}
          description={
            <>
              {__('Applies to: %{channels}', { channels: channelNames(agreedChannels) })}
              <br />
              {areSomeToAsk &&
                __(
                  'The other new clients have to agree first: when they book online, or when they tell you and you record it in their profile.',
                )}
            </>
          }
        />
      )}
      {agreedCount === 0 && areSomeToAsk && (
        <Callout
          variant="neutral"
          title={__('New clients don’t get marketing messages yet')}
          description={__(
            'They have to agree first: when they book online, or when they tell you and you record it in their profile.',
          )}
        />
      )}
      {knownCount > 0 && (
        <Callout
          variant="neutral"
          title={n__(
            '%{count} client was already in your list',
            '%{count} clients were already in your list',
            knownCount,
          )}
          description={__('Nothing about them has changed.')}
        />
      )}
      {rows.length > 0 && (
        <section className={tightColumn}>
          <Text as="h2" font="header-xs-semibold">
            {n__('%{count} row wasn’t imported', '%{count} rows weren’t imported', rows.length)}
          </Text>
          <Text font="body-s-regular" color="neutralFaded">
            {__(
              'Correct these rows and import the file again. Clients already in your list won’t be added twice.',
            )}
          </Text>
          <RefusedRows rows={rows} />
        </section>
      )}
      {incomplete.length > 0 && (
        <section className={tightColumn}>
          <Text as="h2" font="header-xs-semibold">
            {n__(
              '%{count} client is missing a detail',
              '%{count} clients are missing a detail',
              incomplete.length,
            )}
          </Text>
          <Text font="body-s-regular" color="neutralFaded">
            {__('Some details couldn’t be read. Correct them in your file and import it again.')}
          </Text>
          <RefusedRows rows={incomplete} />
        </section>
      )}
    </div>
  );
}

export function ProgressStep({ importId }: { importId: string }) {
  const { progress, error, retry } = useProgress(importId);
  // Undefined before the first answer and after an error, which counts as not done. When it is
  // true, progress is known to exist.
  const isDone = progress?.isDone;

  function body() {
    if (error) return <Waiting error={error} retry={retry} goneText={__('This import couldn’t be found')} />;
    if (isDone) return <Result progress={progress} />;
    // Refused rows count as dealt with, or the bar couldn't fill up. With 30 imported, 10
    // completed and 10 refused of 200 rows, the share is 0.25 and the bar shows 25 percent.
    const share = progress
      ? (progress.importedCount + progress.completedCount + progress.refusedCount) / progress.rowCount
      : 0;
    return <LinearProgress percentage={100 * share} aria-label={__('Importing clients')} />;
  }

  return (
    <WizardStepFrame
      title={<span aria-live="polite">{isDone ? __('Import finished') : __('Importing clients')}</span>}
      subtitle={
        isDone || error ? undefined : __('You can leave this page. The import continues in the background.')
      }
      goToNextButtonLabel={__('Back to clients')}
      nextButton={{ variant: isDone ? 'primary' : 'secondary' }}
    >
      {body()}
    </WizardStepFrame>
  );
}
