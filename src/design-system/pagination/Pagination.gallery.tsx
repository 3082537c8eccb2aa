/*
 * Shows the pagination bar with page buttons, with a link that loads more, and without results.
 */
import { useState } from 'react';
import { Pagination } from './Pagination.tsx';

function Pages() {
  const [page, setPage] = useState(3);
  return (
    <Pagination
      currentPage={page}
      resultsPerPage={25}
      totalResults={95}
      buttonDisplay="responsive"
      onPageChange={setPage}
    />
  );
}

/**
 * The count goes from 25 to 50, 75 and 100; at 100 it is no longer below 95, so the link
 * disappears.
 */
function LoadMore() {
  const [count, setCount] = useState(25);
  return (
    <Pagination
      currentPage={1}
      resultsPerPage={count}
      totalResults={95}
      hasLoadMore={count < 95}
      handleLoadMore={() => setCount(count + 25)}
    />
  );
}

export default {
  Pages,
  'Load more': LoadMore,
  'No results': () => (
    <Pagination currentPage={1} resultsPerPage={25} totalResults={0} buttonDisplay="responsive" />
  ),
};
