import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';

const ROUND = { flex: 'none', '&&': { borderRadius: 'rounded' } } as const;

/** A toolbar's button on a phone: only its icon, as high as the search field beside it. */
export const RoundButton = (props: ButtonProps) => (
  <Button variant="secondary" size="l" isLabelHidden css={ROUND} {...props} />
);
