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

export interface EmptyStateAction extends Pick<ButtonProps, 'id' | 'linkTo' | 'onAction' | 'qaType'> {
  text: string;
}

export interface EmptyStateOptions {
  /** What went wrong, or the kind of thing of which there is none. */
  about: EmptyStateSubject;
  /** Names the picture where the words alone don't say enough. */
  pictureName?: string;
  header?: ReactNode;
  /** "h1" where it is the whole page. */
  headerAs?: ElementType;
  description?: ReactNode;
  /** Fills the place, or tries again. */
  action?: EmptyStateAction | false | '' | null;
  secondAction?: EmptyStateAction | false | '' | null;
  /** Anything else to press, after the buttons. */
  children?: ReactNode;
  /** Nothing else stands in the page, drawer, pane or menu: it takes all the room, without a frame. */
  isWhole?: boolean;
}

/** Stands where content would: nothing yet, not found, failed, or not allowed. The words and what to do are the caller's. */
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

// The page's head has the black one, unless this is the end of the way.
const ActionButton = ({ text, isMain, ...rest }: EmptyStateAction & { isMain?: boolean }) => (
  <Button variant={isMain ? 'primary' : 'secondary'} {...rest}>
    {text}
  </Button>
);
