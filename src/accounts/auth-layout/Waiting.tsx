import { __ } from '#src/accounts/texts.ts';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { AuthHeading } from './AuthHeading.tsx';

/** Shown while a link is being checked. */
export const Waiting = ({ title }: { title: string }) => (
  <>
    <AuthHeading title={title}>{__('This only takes a moment.')}</AuthHeading>
    <Spinner size="2xl" aria-label={title} />
  </>
);
