/*
 * Offers a quiet way back and leaves it to the caller's `onAction` where that leads.
 */
import { __ } from '#src/accounts/texts.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';

/**
 * `justifySelf` centres it in a grid, such as the content column of `AuthSplitLayout`.
 */
export const BackButton = ({ onAction }: { onAction: () => void }) => (
  <Button
    variant="tertiary"
    icon={ArrowLeftIcon}
    iconPosition="left"
    css={{ justifySelf: 'center' }}
    onAction={onAction}
  >
    {__('Back')}
  </Button>
);
