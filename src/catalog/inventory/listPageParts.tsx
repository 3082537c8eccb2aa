/*
 * Lays out a paged list as a titled frame, a pager and a body. The pager and the body both take
 * the `ListPage` that `useListPage` returns. Its `total` carries the state: undefined means that
 * there are no rows to show yet, and 0 means that the list is empty.
 */
import type { ReactNode } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { SelectableRowsSkeleton } from '#src/catalog/lists/listSkeletons.tsx';
import { ListPaging } from '#src/shared-ui/list-table/ListPaging.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import type { ListPage } from './useListPage.ts';

interface ListPageFrameProps {
  title: string;
  total: number | undefined;
  actions: ReactNode;
  children: ReactNode;
}

export const ListPageFrame = ({ title, total, actions, children }: ListPageFrameProps) => (
  <PageFrame>
    <PageHead title={title} total={total}>
      {actions}
    </PageHead>
    {children}
  </PageFrame>
);

/**
 * The pager needs a number, so an undefined total is passed as 0.
 */
export const PageTurner = ({ list }: { list: ListPage }) => (
  <ListPaging page={list.page} pageSize={list.pageSize} total={list.total ?? 0} onPageChange={list.turnTo} />
);

/** The rows of a list, or a message if it is loading, empty or couldn't be loaded. */
export function ListBody({
  list,
  empty,
  children,
}: {
  list: ListPage;
  empty: ReactNode;
  children: ReactNode;
}) {
  if (list.total === undefined)
    return list.error ? (
      <LoadFailure error={list.error} onRetry={list.reload} />
    ) : (
      <SelectableRowsSkeleton hasCheckbox={false} hasDescription />
    );
  // From here an answer is held, so a failed refresh adds a message above the rows and doesn't
  // replace them.
  return (
    <>
      {Boolean(list.error) && <ReloadFailure onRetry={list.reload} />}
      {list.total ? children : empty}
    </>
  );
}
