import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { ReportProvider } from './ReportContext.tsx';
import { ReportView } from './ReportView.tsx';

export default function ReportRoute() {
  const { reportId } = useRouteParams();
  return (
    <ReportProvider key={reportId} reportId={reportId}>
      <ReportView />
    </ReportProvider>
  );
}
