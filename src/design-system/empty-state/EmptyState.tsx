import type { ElementType, ReactNode } from 'react';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { EmptyStateSubject } from './emptyStateIcons.ts';
import { EmptyStatePicture } from './EmptyStatePicture.tsx';

const look = recipe({
  base: {
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    justifyContent: 'center',
    gap: '100',
    minWidth: '0',
    paddingBlock: '400',
    paddingInline: '300',
    textAlign: 'center',
    textWrap: 'balance',
  },
  variants: {
    isWhole: {
      true: { flexGrow: 1, marginBlock: 'auto' },
      false: { tablet: { border: '1px solid var(--color-border-neutral-faded)', borderRadius: 'l' } },
    },
  },
});

interface EmptyStateAction extends Pick<ButtonProps, 'id' | 'linkTo' | 'onAction' | 'qaType'> {
  text: string;
}

export interface EmptyStateOptions {
  /** The kind of failure, or of the thing that is missing. */
  about: EmptyStateSubject;
  /** Describes the picture if the text alone doesn't say enough. */
  pictureName?: string;
  header?: ReactNode;
  /** "h1" if it fills the whole page. */
  headerAs?: ElementType;
  description?: ReactNode;
  /** Adds the missing thing, or tries again. */
  action?: EmptyStateAction | false | '' | null;
  secondAction?: EmptyStateAction | false | '' | null;
  /** Further controls after the buttons. */
  children?: ReactNode;
  /** Nothing else is in the page, drawer, pane or menu: it takes all the space, without a frame. */
  isWhole?: boolean;
}

/** Replaces missing content: nothing yet, not found, failed, or not allowed. The caller provides texts and actions. */
export function EmptyState({
  about,
  pictureName,
  header,
  headerAs = 'h2',
  description,
  action,
  secondAction,
  children,
  isWhole = false,
  ...rest
}: HtmlProps<'div', EmptyStateOptions>) {
  const name = pictureName ? { role: 'img', 'aria-label': pictureName } : undefined;
  return (
    <div role={about === 'failed' ? 'alert' : undefined} {...getHtmlProps(rest, look({ isWhole }))}>
      <EmptyStatePicture about={about} size="3xl" color="ghost" css={{ marginBlockEnd: '50' }} {...name} />
      {header && (
        <Text as={headerAs} font="header-xs-semibold">
          {header}
        </Text>
      )}
      {description && (
        <Text color="neutralFaded" css={{ maxWidth: '[320px]' }}>
          {description}
        </Text>
      )}
      {(action || secondAction || children) && (
        <ButtonGroup justifyContent="center" css={{ marginBlockStart: '100' }}>
          {action && <ActionButton {...action} isMain={about === 'done'} />}
          {secondAction && <ActionButton {...secondAction} />}
          {children}
        </ButtonGroup>
      )}
    </div>
  );
}
EmptyState.displayName = 'Quorvel.DesignSystem.EmptyState';

// The page's header has the black button, unless this is the only way on.
const ActionButton = ({ text, isMain, ...rest }: EmptyStateAction & { isMain?: boolean }) => (
  <Button variant={isMain ? 'primary' : 'secondary'} {...rest}>
    {text}
  </Button>
);
