import { createContext, type ReactNode, use } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { askReporting } from '#src/reports/shared/reportingClient.ts';
import { getReportGroups } from './catalogue.graphql.ts';

/** Without its folders the home is still of use. */
async function readHome() {
  const { data, error } = await askReporting(getReportGroups, {});
  if (!data?.getReportGroups) throw error ?? new Error('The answer was empty');
  return { groups: data.getReportGroups, folders: data.getAllFolders ?? [] };
}

function useHome() {
  const { data, error, retry } = useNewestRead({}, readHome);
  return { ...data, error, retry };
}

const HomeContext = createContext<ReturnType<typeof useHome>>({ error: undefined, retry: async () => {} });

/** The groups and folders that this person may open, for the list and the navigation beside it. */
export const useReportsHomeData = () => use(HomeContext);

export const ReportsHomeDataProvider = ({ children }: { children: ReactNode }) => (
  <HomeContext value={useHome()}>{children}</HomeContext>
);
