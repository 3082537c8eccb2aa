/*
 * Lays out the page on online sales: the development over time beside the total and the locations,
 * and below them the services and the booking channels. The rankings come from the dashboard
 * context, so the page has to stand inside a StatDashboardProvider.
 */
import { channelName } from './bookingChannels.ts';
import { HorizontalBarCard } from './ChartStatCard.tsx';
import { OnlineSalesOverTimeWidget } from './OverTimeWidgets.tsx';
import { StatBox } from './StatBox.tsx';
import { useStatDashboardContext } from './StatDashboardContext.tsx';
import { sideBySide, stacked, wideAndNarrow } from './statGrids.ts';
import { useStatWidget } from './useStatWidget.ts';

interface RankingWidgetProps {
  id: 'services' | 'locations' | 'channels';
  /**
   * Turns a name from the data into the one shown; channels need it because they arrive as codes
   * such as walk_in.
   */
  nameOf?: (name: string) => string;
}

/** Its bars say all, so it has no figure of its own. */
function RankingWidget({ id, nameOf = (name) => name }: RankingWidgetProps) {
  const { data } = useStatDashboardContext();
  const ranking = data?.rankings?.[id] ?? [];
  // Values of 30 and 20 give a figure of 50; a missing ranking gives 0.
  const sum = ranking.reduce((total, { value }) => total + value, 0);
  return (
    <HorizontalBarCard
      {...useStatWidget(id)}
      stat={sum}
      formatStatAsCurrency
      data={ranking.map(({ name, value }) => ({ name: nameOf(name), value }))}
    />
  );
}

const OnlineSalesWidget = () => <StatBox {...useStatWidget('online_sales')} formatStatAsCurrency />;

/** What clients spend who book online. */
export const OnlinePresencePage = () => (
  <>
    <div className={wideAndNarrow}>
      <OnlineSalesOverTimeWidget />
      <div className={stacked}>
        <OnlineSalesWidget />
        <RankingWidget id="locations" />
      </div>
    </div>
    <div className={sideBySide}>
      <RankingWidget id="services" />
      <RankingWidget id="channels" nameOf={channelName} />
    </div>
  </>
);
