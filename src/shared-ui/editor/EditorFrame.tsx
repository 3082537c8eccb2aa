import { type ReactNode, use } from 'react';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { EditorContext } from './EditorContext.ts';

const { Header, Container, StickySection, Footer } = Modal.FullScreen;

const page = css({ display: 'grid', paddingBlock: '[16px 48px]' });
const withMenu = css({
  display: 'grid',
  gridTemplateColumns: '[208px minmax(0, 1fr)]',
  gap: '400',
  paddingBlock: '[16px 48px]',
});
// The words of the menu stand under the title, their ground reaches out.
const menu = css({
  position: 'sticky',
  insetBlockStart: '200',
  alignSelf: 'start',
  marginInlineStart: '[-12px]',
});
const column = css({ width: 'fullWidth', minWidth: '0', maxWidth: '[720px]', marginInline: 'auto' });
const columns = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 11fr) minmax(0, 9fr)]',
  width: 'fullWidth',
  maxWidth: '[1120px]',
  marginInline: 'auto',
});
const beside = css({
  minWidth: '0',
  marginInlineStart: '400',
  paddingInlineStart: '400',
  borderInlineStart: '1px solid var(--color-border-neutral-faded)',
});

// In view while a long form is filled in.
const following = css({ position: 'sticky', insetBlockStart: '200' });

export const EditorBackButton = ({ onAction }: { onAction: () => unknown }) => (
  <Button
    variant="tertiary"
    size="l"
    isCompact
    isLabelHidden
    icon={ArrowLeftIcon}
    onAction={onAction}
    qaType="back-button"
  >
    {__('Back')}
  </Button>
);

export interface EditorFrameProps {
  /** One step back. */
  onBack?: () => unknown;
  /** Beside "Save", such as a preview. */
  action?: ReactNode;
  /** Shows what comes of it while a person types. A phone has no room for it. */
  aside?: ReactNode;
}

interface Places extends EditorFrameProps {
  /** Its one black button. */
  save?: ReactNode;
  /** The sections, as a list and as tabs. */
  menu?: ReactNode;
  tabs?: ReactNode;
  children: ReactNode;
}

/** Says where everything stands: the way back and the title at the start, "Save" and × at the end, on a phone "Save" at the bottom. */
export function EditorFrame({ onBack, action, aside, save, menu: list, tabs, children }: Places) {
  const { title, onClose, headerId } = use(EditorContext);
  const isPhone = useIsMobile();
  const isWide = useIsAboveBreakpoint('laptop');
  const content =
    aside && !isPhone ? (
      <div className={columns}>
        <div>{children}</div>
        <div className={beside}>
          <div className={following}>{aside}</div>
        </div>
      </div>
    ) : (
      <div className={column}>{children}</div>
    );
  return (
    <>
      <Header
        id={headerId}
        prefix={onBack && <EditorBackButton onAction={onBack} />}
        title={
          <Text as="span" font="header-s-semibold">
            {title}
          </Text>
        }
        suffix={
          <>
            {action}
            {!isPhone && save}
          </>
        }
        onClose={onClose}
      />
      <Container>
        {!isWide && tabs && <StickySection css={{ paddingBlock: '100' }}>{tabs}</StickySection>}
        <div className={isWide && list ? withMenu : page}>
          {isWide && list && <div className={menu}>{list}</div>}
          {content}
        </div>
      </Container>
      {isPhone && save && <Footer css={{ '& > *': { flex: '1' } }}>{save}</Footer>}
    </>
  );
}
