import type { ReactNode } from 'react';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { innerFocusRing } from '#src/design-system/foundations/innerFocusRing.ts';
import { Text } from '#src/design-system/text/Text.tsx';

const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  width: 'fullWidth',
  minHeight: '500',
  paddingInline: '100',
  borderRadius: 'm',
  textAlign: 'start',
  color: 'foreground.neutral',
  _hover: { background: 'background.transparentHover' },
  _focusVisible: { ...innerFocusRing._focusVisible, background: 'background.transparentHover' },
});

interface SearchResultRowProps {
  avatar: ReactNode;
  name: string;
  mark?: ReactNode;
  onAction: () => void;
}

/** One thing that the search of Connect has found. */
export const SearchResultRow = ({ avatar, name, mark, onAction }: SearchResultRowProps) => (
  <ButtonBehaviour className={row} qaType="connect-search-result" onAction={onAction}>
    {avatar}
    <Text as="span" font="body-s-medium" overflow="ellipsis" css={{ flex: '1 1 0' }}>
      {name}
    </Text>
    {mark}
  </ButtonBehaviour>
);
