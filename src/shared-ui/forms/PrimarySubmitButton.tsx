/*
 * A submit button in the primary look, with `text` as its content.
 */
import type { ReactNode } from 'react';
import { LegacyButton, type LegacyButtonProps } from '#src/shared-ui/legacy-actions/LegacyButton.tsx';

type Props = Pick<LegacyButtonProps, 'onAction' | 'isPending' | 'isDisabled' | 'linkTo' | 'qaType'> & {
  text: ReactNode;
};

/**
 * `Props` leaves out `variant`, `type` and `withPending`, so spreading `rest` last can't replace
 * them.
 */
export const PrimarySubmitButton = ({ text, isDisabled, ...rest }: Props) => (
  <LegacyButton variant="primary" type="submit" withPending disabled={isDisabled} {...rest}>
    {text}
  </LegacyButton>
);
