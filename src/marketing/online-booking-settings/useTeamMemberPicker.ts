import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { matcherOf } from '#src/core/values/foldText.ts';

const PAGE_SIZE = 20;

/** The team, as far as a search finds it, twenty people at a time. */
export function useTeamMemberPicker() {
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  const [searchQuery, search] = useState('');
  const [extraCount, setExtraCount] = useState(0);
  const found = useMemo(() => {
    const matches = matcherOf(searchQuery);
    return team.filter(({ name }) => matches(name));
  }, [team, searchQuery]);
  const [onLoadMore] = useState(() =>
    rateLimit<[]>(() => setExtraCount((count) => count + PAGE_SIZE), { interval: 100, eager: true }),
  );
  useEffect(() => onLoadMore.abort, [onLoadMore]);

  const employees = found.slice(0, PAGE_SIZE + extraCount);
  return {
    employees,
    /** The people whom the search finds, whether or not they are shown. */
    filteredEmployeeIds: found.map(({ id }) => id),
    searchQuery,
    setSearchQuery: (text: string) => {
      search(text);
      setExtraCount(0);
    },
    onLoadMore,
    shouldLoadMore: employees.length < found.length,
  };
}
