import { type ReactNode, use } from 'react';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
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
// The menu's texts are aligned with the title, so its background extends beyond them.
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

// Stays in view while people fill in a long form.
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
  /** Goes back one step. */
  onBack?: () => unknown;
  /** Shown beside "Save", such as a preview. */
  action?: ReactNode;
  /** A live preview of the result. On a phone there is no room for it. */
  aside?: ReactNode;
}

interface Places extends EditorFrameProps {
  /** The editor's only black button. */
  save?: ReactNode;
  /** The sections, both as a list and as tabs. */
  menu?: ReactNode;
  tabs?: ReactNode;
  children: ReactNode;
}

/** The frame's layout: back button and title at the start, "Save" and × at the end, on a phone "Save" at the bottom. */
export function EditorFrame({ onBack, action, aside, save, menu: list, tabs, children }: Places) {
  const { title, onClose, headerId } = use(EditorContext);
  const isPhone = useIsMobile();
  const isWide = useIsAboveBreakpoint('laptop');
  const hasAside = Boolean(aside) && !isPhone;
  return (
    <>
      <Header
        id={headerId}
        prefix={onBack && <EditorBackButton onAction={onBack} />}
        title={title}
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
          {/* The same elements at every width, so that the fields keep what was typed when a tablet is turned. */}
          <div className={hasAside ? columns : column}>
            <div>{children}</div>
            {hasAside && (
              <div className={beside}>
                <div className={following}>{aside}</div>
              </div>
            )}
          </div>
        </div>
      </Container>
      {isPhone && save && <Footer css={{ '& > *': { flex: '1' } }}>{save}</Footer>}
    </>
  );
}
