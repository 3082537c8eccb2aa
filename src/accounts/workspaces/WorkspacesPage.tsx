import { useSelector } from 'react-redux';
import { __ } from '#src/accounts/access/texts.ts';
import { workspacePath } from '#src/accounts/session/switchWorkspace.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';

const page = css({
  display: 'grid',
  gap: '250',
  width: '[min(100%, 640px)]',
  marginInline: 'auto',
  padding: '300',
});
const title = css({ textStyle: 'header.l.semibold' });
const list = css({
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  overflow: 'hidden',
});
const row = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '150',
  minHeight: '700',
  paddingInline: '200',
  textStyle: 'body.s.semibold',
  _hover: { background: 'background.pageHover' },
  'li + li &': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});

/** The businesses that the person works in: the page that is left to those who may open no other. */
export default function WorkspacesPage() {
  const workspaces = useSelector(userAccountSelectors.getUserAccountAccessibleWorkspaces) ?? [];
  const { activeProvider } = useActiveWorkspace();
  return (
    <div className={page}>
      <h1 className={title}>{__('Workspaces')}</h1>
      <ul className={list}>
        {workspaces.map(({ id, name }) => (
          <li key={id}>
            <BaseAnchor
              linkTo={workspacePath(id)}
              className={row}
              aria-current={id === activeProvider || undefined}
            >
              {name}
              {id === activeProvider ? (
                <CheckIcon color="accent" />
              ) : (
                <ChevronRightIcon color="neutralFaded" />
              )}
            </BaseAnchor>
          </li>
        ))}
      </ul>
      <CutUnknownWords />
    </div>
  );
}
