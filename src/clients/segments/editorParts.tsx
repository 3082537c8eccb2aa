/*
 * Holds the shared frame of the segment editor's steps: a body with a heading, a placeholder while
 * data is missing, and a footer with the audience's size. The placeholder and the footer both take
 * questions, which are an error paired with the function that asks again. The placeholder combines
 * several questions into one retry, while the footer handles just the audience and keeps the
 * step's buttons usable beside it.
 */
import type { ReactNode } from 'react';
import { RetryErrorPlaceholder } from '#src/clients/loading/RetryErrorPlaceholder.tsx';
import { fieldColumn, wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { TextFieldSkeleton } from '#src/design-system/fields/FieldSkeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { type SegmentSize, segmentSizeValue, type SizeField } from './segmentDefinitions.ts';

const head = css({ display: 'grid', gap: '50' });

/** A step's heading and its fields. */
export function EditorBody({
  title,
  description,
  children,
}: {
  title: string;
  description?: ReactNode;
  children: ReactNode;
}) {
  return (
    <Modal.Body>
      <Modal.Body.Section className={fieldColumn} css={{ paddingBlockEnd: '200' }}>
        <div className={head}>
          <Text as="h1" font="header-m-semibold" overflow="break">
            {title}
          </Text>
          {description && <Text color="neutralFaded">{description}</Text>}
        </div>
        {children}
      </Modal.Body.Section>
    </Modal.Body>
  );
}

interface Question {
  /**
   * Only tested for being truthy; its content isn't shown to the user.
   */
  error?: unknown;
  retry: () => void;
}

/** Shown instead of a form while its data is loading, or if it couldn't be loaded. */
export function EditorWaiting({ title, questions }: { title: string; questions: readonly Question[] }) {
  // One retry button serves all questions, but it repeats just those that failed. If one of two
  // has failed, the other's answer isn't requested again.
  const failed = questions.filter(({ error }) => error);
  return (
    <EditorBody title={title}>
      <RetryErrorPlaceholder
        hasError={failed.length > 0}
        onRetry={() => failed.forEach(({ retry }) => retry())}
      >
        <div className={fieldColumn} aria-busy>
          <TextFieldSkeleton />
          <TextFieldSkeleton />
        </div>
      </RetryErrorPlaceholder>
    </EditorBody>
  );
}

export function TotalAudience({ count, isLoading }: { count?: number; isLoading?: boolean }) {
  // Compares with undefined, because a count of 0 is a real answer and is shown as 0. Nothing
  // appears if there is neither a count nor a request under way.
  if (count === undefined && !isLoading) return null;
  return (
    <Text qaType="total-audience">
      {__('Total audience:')}{' '}
      {isLoading ? (
        <Skeleton width={28} height={14} css={{ display: 'inline-block', verticalAlign: 'middle' }} />
      ) : (
        <Text as="span" font="body-s-semibold">
          {formatNumber(count ?? 0)}
        </Text>
      )}
    </Text>
  );
}

interface EditorFooterProps {
  audience: Question & { data?: { preview: { size: SegmentSize } }; isLoading: boolean };
  /**
   * Goes to `segmentSizeValue`, which reads `customerCount` if this is missing.
   */
  sizeField?: SizeField;
  children: ReactNode;
}

export function EditorFooter({ audience, sizeField, children }: EditorFooterProps) {
  // The count and the error are shown independently. If `data` is present together with an error,
  // the count stays visible next to the retry link; without `data` the count is undefined and only
  // the message remains.
  const { data, isLoading, error, retry } = audience;
  return (
    <Modal.Footer css={{ alignItems: 'center', flexWrap: 'wrap' }}>
      <div aria-live="polite">
        <TotalAudience count={data && segmentSizeValue(data.preview.size, sizeField)} isLoading={isLoading} />
        {Boolean(error) && (
          <Text color="neutralFaded">
            {__('We couldn’t count the clients in this segment.')}{' '}
            <LinkButton onAction={retry}>{__('Retry')}</LinkButton>
          </Text>
        )}
      </div>
      <div className={wrappingRow}>{children}</div>
    </Modal.Footer>
  );
}
